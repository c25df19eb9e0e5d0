namespace Tovlin.Features.Garages;

/// <summary>One car, in the light that it deserves.</summary>
public sealed class GarageWindowView : BaseScreenWindowView
{
    public Button CloseButton = null!;
    public UIButton Left = null!;
    public UIButton Right = null!;

    /// <summary>Its place among all cars.</summary>
    public Label Place = null!;
    public GarageWindowInfoView Info = null!;

    public override ViewType Type => TovlinViewType.GarageWindowView;
}

/// <summary>The car itself, and all that is told about it.</summary>
public sealed class GarageWindowInfoView : Component
{
    public Label Title = null!;
    public Label Description = null!;
    public List<Label> Params = null!;
    public Image Image = null!;
    public Image Shadow = null!;
    public UIButton Buy = null!;

    /// <summary>Both stay hidden: cars are neither sold nor improved here.</summary>
    public UIButton Sell = null!;
    public UIButton Upgrade = null!;

    /// <summary>The car is the player's.</summary>
    public SceneObject Check = null!;
    public AlertView Alert = null!;

    /// <summary>Drives off and comes back with the next car.</summary>
    public Placement TransportContainer = null!;
    public Label LockedWarning = null!;

    /// <summary>There while the car is out of reach.</summary>
    public List<SceneObject> LockContent = null!;

    /// <summary>There while it is within reach.</summary>
    public List<SceneObject> OpentContent = null!;
}
