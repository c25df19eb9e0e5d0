namespace Tovlin.Screens.Belongings;

/// <summary>A dish of a food or an improvement of a home: what it is, how long it takes, and a button that moves it on.</summary>
public abstract class UpgradeButtonView : Component
{
    public UIButton Button = null!;
    public SceneObject DurationContainer = null!;
    public Label Duration = null!;
    public Slider Slider = null!;
    public Label Title = null!;
    public Image Icon = null!;
    public SceneObject CompleteContainer = null!;
}

public sealed class FoodUpgradeButtonView : UpgradeButtonView;

public sealed class HouseUpgradeButtonView : UpgradeButtonView;
