namespace Tovlin.Screens.Main;

/// <summary>Health or joy in the top bar.</summary>
public sealed class StatContent : Component
{
    /// <summary>What a month changes.</summary>
    public Label RateValue = null!;

    /// <summary>What a month costs him besides.</summary>
    public Label Price = null!;
    public SceneObject PriceTag = null!;

    /// <summary>Marks on the bar from where on it costs him something.</summary>
    public Placement Notch = null!;
    public Image Icon = null!;
    public ProgressBarWithSliderContentView Slider = null!;
    public UIButton Button = null!;

    /// <summary>Lights up behind the bar.</summary>
    public Group Alarm = null!;

    /// <summary>Colours of the rate.</summary>
    public Color Positive;
    public Color Negative;
}
