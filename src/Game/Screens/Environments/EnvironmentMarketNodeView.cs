namespace Tovlin.Screens.Environments;

/// <summary>The card of a belonging. Food and homes have a block below it for what can be made of them.</summary>
public sealed partial class EnvironmentMarketNodeView : CardCell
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
    public Image Relation_Clothes = null!;
    public Image Transport = null!;
    public Image Home = null!;

    /// <summary>Room for a figure in place of a picture.</summary>
    public Placement AnimationContent = null!;

    public UIButton Button = null!;
    public AlertView Alert = null!;
    public FlexibleObjectList? IAPDescriptions;

    public LoveInvitation? Invitation;
    public FoodBlockView? FoodUpgradesContainer;
    public HouseBlockView? HouseUpgradesContainer;

    // For templates that write name and cost of a food or a home in another place.
    public Label? FoodTitle;
    public Label? HouseTitle;
    public Label? HouseRewardPerMonth;
}
