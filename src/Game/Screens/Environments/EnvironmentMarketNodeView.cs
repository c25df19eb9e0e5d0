namespace Tovlin.Screens.Environments;

/// <summary>The card of a thing that the hero can own. For food and homes, it has a block with their upgrades below.</summary>
public sealed partial class EnvironmentMarketNodeView : CardCell
{
    public Label Title = null!;
    public Label RewardPerMonth = null!;
    public SceneObject Check = null!;
    public SceneObject Lock = null!;
    public Label Level = null!;
    public Label Info = null!;

    /// <summary>How long an offer is still available.</summary>
    public SceneObject? TimeTextContainer;
    public Label? TimeText;

    // The images for the different kinds of things, of which only one is visible. Vehicles are wider than high.
    public Image All = null!;
    public Image Relation_Clothes = null!;
    public Image Transport = null!;
    public Image Home = null!;

    /// <summary>The place for a figure, if the card shows one instead of a picture.</summary>
    public Placement AnimationContent = null!;

    public UIButton Button = null!;
    public AlertView Alert = null!;
    public FlexibleObjectList? IAPDescriptions;

    public LoveInvitation? Invitation;
    public FoodBlockView? FoodUpgradesContainer;
    public HouseBlockView? HouseUpgradesContainer;

    // Used by templates that have the name and cost of food or homes in another place.
    public Label? FoodTitle;
    public Label? HouseTitle;
    public Label? HouseRewardPerMonth;
}
