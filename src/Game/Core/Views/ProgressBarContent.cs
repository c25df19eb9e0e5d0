using Tovlin.Engine.Motion;

namespace Tovlin.Core.Views;

/// <summary>A bar or a ring with its words.</summary>
public class ProgressBarContent : BaseView
{
    public Label? Text;

    /// <summary>A picture that is filled sideways or round.</summary>
    public Image FillImage = null!;

    private Tween? _tween;

    public void Set(float value, string text)
    {
        SetText(text);
        SetValue(value);
    }

    public void SetValue(float value) => FillImage.FillAmount = value;

    public void SetAnimated(float value, string text)
    {
        SetText(text);
        SetValueAnimated(value);
    }

    /// <summary>Emptying is quicker than filling.</summary>
    public void SetValueAnimated(float value)
    {
        _tween?.Kill();
        _tween = FillImage.FillTo(value, value == 0 ? 0.1f : 0.3f);
    }

    public void SetText(string text)
    {
        if (Text is not null)
            Text.Text = text;
    }
}
