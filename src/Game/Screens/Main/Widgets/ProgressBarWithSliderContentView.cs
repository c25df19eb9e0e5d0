namespace Tovlin.Screens.Main.Widgets;

/// <summary>A bar with words on it.</summary>
public sealed class ProgressBarWithSliderContentView : BaseView
{
    public Label? Text;
    public Slider FillImage = null!;

    private Tween? _tween;

    public float Value => FillImage.Value;

    public void Set(float value, string text)
    {
        SetValue(value);
        SetText(text);
    }

    public void SetAnimated(float value, string text)
    {
        SetText(text);
        SetValueAnimated(value);
    }

    public void SetValue(float value) => FillImage.Value = value;

    /// <summary>Moves on from where it stands. Emptying is quicker than filling.</summary>
    public void SetValueAnimated(float value)
    {
        _tween?.Kill();
        _tween = FillImage.SlideTo(value, value == 0 ? 0.1f : 0.3f);
    }

    public void SetText(string text)
    {
        if (Text is not null)
            Text.Text = text;
    }
}
