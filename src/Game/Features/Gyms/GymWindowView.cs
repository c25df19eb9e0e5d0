namespace Tovlin.Features.Gyms;

/// <summary>The gym: the hero among his things, and what he can do there.</summary>
public sealed class GymWindowView : BaseScreenWindowView
{
    public Button CloseButton = null!;
    public Slider Progress = null!;
    public Label ProgressText = null!;
    public Label LevelText = null!;

    /// <summary>What taps on him are good for, or that he can't get stronger.</summary>
    public SceneObject Purpose = null!;
    public SceneObject Strongest = null!;

    /// <summary>How strong a job ahead wants him.</summary>
    public Label Wanted = null!;

    /// <summary>What people call somebody so strong.</summary>
    public Label LevelTitle = null!;
    public Image LevelImage = null!;
    public GymLevelUpView LevelUp = null!;

    /// <summary>The room of what he does.</summary>
    public Image GymBack = null!;

    /// <summary>Fills what the room leaves free of a tall window, with one of the pictures for each activity.</summary>
    public Image GymStretchBg = null!;
    public List<Image> GymStretchBgs = null!;
    public DaskAnimationController Character = null!;

    /// <summary>One for each activity, in their order.</summary>
    public List<GymButtonView> ActivityButtons = null!;

    /// <summary>Fills the level for a video.</summary>
    public UIButton AdButton = null!;

    /// <summary>Taps on the hero train him, too.</summary>
    public UiTapArea? TapArea;

    public override ViewType Type => TovlinViewType.GymWindowView;
}

/// <summary>Something that can be done in the gym.</summary>
public sealed class GymButtonView : Component
{
    public UIButton Button = null!;

    /// <summary>What it gives, and how long it takes.</summary>
    public Label Text = null!;
}
