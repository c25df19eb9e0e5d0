namespace Tovlin.Screens.Main;

/// <summary>Health or joy in the top bar.</summary>
public sealed class StatContent : Component
{
    /// <summary>The change per month.</summary>
    public Label RateValue = null!;

    /// <summary>What low health or joy costs the hero each month, or how low the value will fall.</summary>
    public Label Price = null!;
    public SceneObject PriceTag = null!;

    /// <summary>A mark on the bar. Below it, low health or joy harms the hero.</summary>
    public Placement Notch = null!;
    public Image Icon = null!;
    public ProgressBarWithSliderContentView Slider = null!;
    public UIButton Button = null!;

    /// <summary>A light behind the bar, as a warning.</summary>
    public Group Alarm = null!;

    /// <summary>Text colours of <see cref="RateValue"/>.</summary>
    public Color Positive;
    public Color Negative;
}
