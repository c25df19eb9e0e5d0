/*
 * Sets the range and value of a slider together with the text that shows the value.
 */
using System.Globalization;

namespace Tovlin.Unopened.Widgets;

/// <summary>A slider with its value as a text.</summary>
public sealed class UICustomSlider : Component
{
    [Wired]
    private Slider _slider = null!;

    [Wired]
    private Label _sliderText = null!;

    public void SetValue(float value, float max)
    {
        _slider.Max = max;
        _slider.Value = value;
        // Gives a decimal point in every language, so 7 becomes 7.0.
        _sliderText.Text = value.ToString("0.0", CultureInfo.InvariantCulture);
    }
}
