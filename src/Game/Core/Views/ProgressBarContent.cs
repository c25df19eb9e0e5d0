namespace Tovlin.Core.Views;

/// <summary>Shows a share from 0 to 1 with a text: as a bar, or as a picture that is filled sideways or round.</summary>
public class ProgressBarContent : BaseView
{
    public Label? Text;
    public Slider? Slider;
    public Image? FillImage;

    private Tween? _tween;

    public void Set(float value, string text)
    {
        SetText(text);
        SetValue(value);
    }

    public void SetValue(float value)
    {
        if (Slider is not null)
            Slider.Fraction = value;
        if (FillImage is not null)
            FillImage.FillAmount = value;
    }

    public void SetAnimated(float value, string text)
    {
        SetText(text);
        SetValueAnimated(value);
    }

    /// <summary>Moves the bar from its current value to the new one. Emptying is quicker than filling.</summary>
    public void SetValueAnimated(float value)
    {
        _tween?.Kill();
        _tween =
            Tween.Value(Slider?.Fraction ?? FillImage?.FillAmount ?? 0, value, value == 0 ? 0.1f : 0.3f, SetValue).BoundTo(this).Calmly();
    }

    public void SetText(string text)
    {
        if (Text is not null)
            Text.Text = text;
    }
}
