namespace Tovlin.Screens.Belongings;

/// <summary>The card of a belonging. Food and homes have a block below it for what can be made of them.</summary>
public sealed class EnvironmentMarketNodeView : RefreshingCell
{
    public Label Title = null!;
    public Label RewardPerMonth = null!;
    public SceneObject Check = null!;
    public SceneObject Lock = null!;
    public Label Level = null!;
    public Label Info = null!;

    /// <summary>How long an offer still stands.</summary>
    public SceneObject? TimeTextContainer;
    public Label? TimeText;

    // One of them shows the thing; vehicles are wider than high.
    public Image All = null!;
    public Image Transport = null!;

    public UIButton Button = null!;
    public AlertView Alert = null!;
    public FlexibleObjectList? IAPDescriptions;

    public FoodBlockView? FoodUpgradesContainer;
    public HouseBlockView? HouseUpgradesContainer;

    public MarketCard Card => Get<MarketCard>()!;
}
