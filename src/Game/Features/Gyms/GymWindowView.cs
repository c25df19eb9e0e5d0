namespace Tovlin.Features.Gyms;

/// <summary>The gym, with the hero and the activities.</summary>
public sealed class GymWindowView : BaseScreenWindowView
{
    public Button CloseButton = null!;
    public Slider Progress = null!;
    public Label ProgressText = null!;
    public Label LevelText = null!;

    /// <summary>Explains that taps make the hero stronger; <see cref="Strongest"/> replaces it at the highest level.</summary>
    public SceneObject Purpose = null!;
    public SceneObject Strongest = null!;

    /// <summary>The strength that one of the next jobs requires.</summary>
    public Label Wanted = null!;

    /// <summary>The name of the present level.</summary>
    public Label LevelTitle = null!;
    public Image LevelImage = null!;
    public GymLevelUpView LevelUp = null!;

    /// <summary>The room of the present activity.</summary>
    public Image GymBack = null!;

    /// <summary>The background beside the room in a tall window; the list below has a picture for each activity.</summary>
    public Image GymStretchBg = null!;
    public List<Image> GymStretchBgs = null!;
    public DaskAnimationController Character = null!;

    /// <summary>One button for each activity, in the order of the activities.</summary>
    public List<GymButtonView> ActivityButtons = null!;

    /// <summary>Completes the present level for an advert.</summary>
    public UIButton AdButton = null!;

    /// <summary>Covers the hero; taps here make him stronger.</summary>
    public UiTapArea? TapArea;

    public override ViewType Type => TovlinViewType.GymWindowView;
}

/// <summary>A button of an activity, with a text.</summary>
public sealed class GymButtonView : Component
{
    public UIButton Button = null!;

    /// <summary>The points that the activity gives, and its duration.</summary>
    public Label Text = null!;
}
