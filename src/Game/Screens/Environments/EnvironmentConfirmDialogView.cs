namespace Tovlin.Screens.Environments;

/// <summary>The dialog with the details of a thing, before the player buys it.</summary>
public sealed class EnvironmentConfirmDialogView : BaseDialogView
{
    public Label Title = null!;
    public Label Description = null!;

    // The images for the different kinds of things, of which only one is visible. A home is seen from inside.
    public Image All = null!;
    public Image Relation_Clothes = null!;
    public Image Transport = null!;
    public Image Home = null!;
    public SceneObject HomeFrame = null!;
    public SceneObject ThingFrame = null!;

    /// <summary>The place for a scene with the hero and his partner. Empty for other things.</summary>
    public SceneObject Evening = null!;

    /// <summary>The monthly changes of health and joy.</summary>
    public GridView Bonuses = null!;
    public Label ExpencesTitle = null!;

    /// <summary>The monthly cost of the thing that would be replaced.</summary>
    public Label ExpencesNow = null!;
    public Label ExpencesText = null!;

    /// <summary>The line with the monthly loss, if the hero can't afford the thing.</summary>
    public SceneObject ShortfallRow = null!;
    public Label Shortfall = null!;

    public Button CloseButton = null!;
    public UIButton BuyButton = null!;
    public UIButton SellButton = null!;

    public override ViewType Type => TovlinViewType.EnvironmentConfirmDialogView;
}
