namespace Tovlin.Screens.Environments;

/// <summary>A belonging as the player sees it before he buys it.</summary>
public sealed class EnvironmentConfirmDialogView : BaseDialogView
{
    public Label Title = null!;
    public Label Description = null!;

    // One of them shows the thing. A home is seen from inside.
    public Image All = null!;
    public Image Relation_Clothes = null!;
    public Image Transport = null!;
    public Image Home = null!;
    public SceneObject HomeFrame = null!;
    public SceneObject ThingFrame = null!;

    /// <summary>Room for the two of them, behind a step in love.</summary>
    public SceneObject Evening = null!;

    /// <summary>What it does for health and joy every month.</summary>
    public GridView Bonuses = null!;
    public Label ExpencesTitle = null!;

    /// <summary>What the thing costs whose place it takes.</summary>
    public Label ExpencesNow = null!;
    public Label ExpencesText = null!;

    /// <summary>What the months would leave, for who can't afford it.</summary>
    public SceneObject ShortfallRow = null!;
    public Label Shortfall = null!;

    public Button CloseButton = null!;
    public UIButton BuyButton = null!;
    public UIButton SellButton = null!;

    public override ViewType Type => TovlinViewType.EnvironmentConfirmDialogView;
}
