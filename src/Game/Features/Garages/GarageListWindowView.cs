namespace Tovlin.Features.Garages;

/// <summary>All cars, one below the other.</summary>
public sealed class GarageListWindowView : BaseScreenWindowView
{
    public Button CloseButton = null!;

    /// <summary>How many of them the player has.</summary>
    public Label Count = null!;
    public RecyclingList Scroller = null!;
    public GarageListNodeView NodeTemplate = null!;

    public override ViewType Type => TovlinViewType.GarageListWindowView;
}

/// <summary>A car in its bay: lit when it is the player's, a shadow before.</summary>
public sealed class GarageListNodeView : RefreshingCell
{
    public UIButton Button = null!;
    public Label Text = null!;

    /// <summary>The price, or what the car is good for.</summary>
    public Label Info = null!;
    public Image Image = null!;
    public Image ShadowImage = null!;
    public SceneObject Light = null!;

    /// <summary>On the shelf: the things of the jobs that paid for the car.</summary>
    public SceneObject Shelf = null!;
    public List<Image> Keepsakes = null!;
    public SceneObject Lock = null!;
    public AlertView Alert = null!;

    /// <summary>The whole bay answers a tap, too.</summary>
    public UIButton Whole => Get<UIButton>()!;
}
