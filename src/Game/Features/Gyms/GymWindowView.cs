namespace Tovlin.Features.Gyms;

/// <summary>The gym: the hero among his things, and what he can do there.</summary>
public sealed class GymWindowView : BaseScreenWindowView
{
    public Button CloseButton = null!;
    public Slider Progress = null!;
    public Label ProgressText = null!;
    public Label LevelText = null!;

    /// <summary>What people call somebody so strong.</summary>
    public Label LevelTitle = null!;
    public Image LevelImage = null!;

    /// <summary>The room of what he does.</summary>
    public Image GymBack = null!;
    public DaskAnimationController Character = null!;

    /// <summary>One for each activity, in their order.</summary>
    public List<GymButtonView> ActivityButtons = null!;

    /// <summary>Fills the level for a video.</summary>
    public UIButton AdButton = null!;

    /// <summary>Taps on the hero train him, too.</summary>
    public UiTapArea TapArea = null!;

    public override ViewType Type => TovlinViewType.GymWindowView;
}

/// <summary>Something that can be done in the gym.</summary>
public sealed class GymButtonView : Component
{
    public UIButton Button = null!;

    /// <summary>Its name, which stays when the button says something else.</summary>
    public Label Name = null!;

    /// <summary>What it gives, and how long it takes.</summary>
    public Label Text = null!;
}
