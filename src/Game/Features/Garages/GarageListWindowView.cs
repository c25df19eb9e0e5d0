namespace Tovlin.Features.Garages;

/// <summary>The list of all cars.</summary>
public sealed class GarageListWindowView : BaseScreenWindowView
{
    public Button CloseButton = null!;

    /// <summary>How many cars the player owns, out of how many.</summary>
    public Label Count = null!;
    public RecyclingList Scroller = null!;
    public GarageListNodeView NodeTemplate = null!;

    public override ViewType Type => TovlinViewType.GarageListWindowView;
}

/// <summary>A car in the list: lit if the player owns it, otherwise a silhouette.</summary>
public sealed class GarageListNodeView : RefreshingCell
{
    public UIButton Button = null!;
    public Label Text = null!;

    /// <summary>The price; for an owned car its description.</summary>
    public Label Info = null!;
    public Image Image = null!;
    public Image ShadowImage = null!;
    public SceneObject Light = null!;

    /// <summary>The shelf with items of the last jobs before the car can be bought.</summary>
    public SceneObject Shelf = null!;
    public List<Image> Keepsakes = null!;
    public SceneObject Lock = null!;
    public AlertView Alert = null!;

    /// <summary>The button that covers the whole row and does the same as <see cref="Button"/>.</summary>
    public UIButton Whole => Get<UIButton>()!;
}
