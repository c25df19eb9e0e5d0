namespace Tovlin.Features.Garages;

/// <summary>The showroom with a single car.</summary>
public sealed class GarageWindowView : BaseScreenWindowView
{
    public Button CloseButton = null!;
    public UIButton Left = null!;
    public UIButton Right = null!;

    /// <summary>The car's number in the list, and how many cars there are.</summary>
    public Label Place = null!;
    public GarageWindowInfoView Info = null!;

    public override ViewType Type => TovlinViewType.GarageWindowView;
}

/// <summary>The car and the texts about it.</summary>
public sealed class GarageWindowInfoView : Component
{
    public Label Title = null!;
    public Label Description = null!;
    public List<Label> Params = null!;
    public Image Image = null!;
    public Image Shadow = null!;
    public UIButton Buy = null!;

    /// <summary>Unused, like <see cref="Upgrade"/>: the showroom neither buys cars back nor improves them.</summary>
    public UIButton Sell = null!;
    public UIButton Upgrade = null!;

    /// <summary>Shown when the player owns the car.</summary>
    public SceneObject Check = null!;
    public AlertView Alert = null!;

    /// <summary>Holds the picture of the car; it moves out and back in when another car is shown.</summary>
    public Placement TransportContainer = null!;
    public Label LockedWarning = null!;

    /// <summary>Shown while the player can't buy the car yet.</summary>
    public List<SceneObject> LockContent = null!;

    /// <summary>Shown once the player can buy the car.</summary>
    public List<SceneObject> OpentContent = null!;
}
