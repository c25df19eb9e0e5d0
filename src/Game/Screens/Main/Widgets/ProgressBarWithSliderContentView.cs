namespace Tovlin.Screens.Main.Widgets;

/// <summary>A progress bar with a text on it.</summary>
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

    /// <summary>Moves the bar to a new value. It empties faster than it fills.</summary>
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
