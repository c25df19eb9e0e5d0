namespace Tovlin.Progression.Stories;

/// <summary>The window of a story. It shows the question with its answers, then the outcome.</summary>
public sealed class StoryScreenView : BaseDialogView
{
    public Placement DescriptionContent = null!;
    public Label DescriptionText = null!;

    /// <summary>The guest's words; <see cref="EmojiRightBubble"/> shows an emoji instead.</summary>
    public StoryBubbleView RightBubble = null!;
    public EmojiBubble EmojiRightBubble = null!;
    public Image Home = null!;

    /// <summary>A place other than the hero's home.</summary>
    public Image Place = null!;

    /// <summary>The light of the evening or the night, behind all people.</summary>
    public Image Light = null!;
    public Image CharacterIcon = null!;

    /// <summary>The guest as a figure. <see cref="CharacterIcon"/> shows guests that have only a picture.</summary>
    public Figure Guest = null!;

    /// <summary>The thing that the guest has brought.</summary>
    public Image Thing = null!;

    /// <summary>The hero, who appears when the player has answered. <see cref="OutcomeThing"/> is a picture of the outcome.</summary>
    public DaskAnimationController Hero = null!;
    public Image OutcomeThing = null!;

    /// <summary>The scene of an outcome that doesn't happen at home.</summary>
    public Group Moment = null!;

    public UIButton ButtonA = null!;
    public UIButton ButtonB = null!;
    public UIButton ButtonC = null!;
    public Image ButtonAIcon = null!;
    public Image ButtonBIcon = null!;
    public Image ButtonCIcon = null!;

    /// <summary>Pictures of an additional reward for each answer.</summary>
    public Image ABonusIcon = null!;
    public Image BBonusIcon = null!;
    public Image CBonusIcon = null!;

    public SceneObject QuestionContent = null!;
    public SceneObject AnswerContent = null!;
    public Color BonusColor;
    public Color MalusColor;
    public SceneObject RewardsContainer = null!;
    public GridView RewardsList = null!;
    public UIButton OkBtn = null!;
    public UIButton Reroll = null!;

    /// <summary>The heights of a reward's picture. Not used: the template has its own.</summary>
    public int RewardIconBigHeight;
    public int RewardIconSmallHeight;

    /// <summary>The picture for answers that cost an advert and have no picture of their own.</summary>
    public Sprite AdSprite = null!;

    public override ViewType Type => TovlinViewType.StoryWindowView;

    public Group ContentCanvasGroup => ContentGroup;

    public StoryAnswerView[] Answers =>
        [new(ButtonA, ButtonAIcon, ABonusIcon), new(ButtonB, ButtonBIcon, BBonusIcon), new(ButtonC, ButtonCIcon, CBonusIcon)];
}

public sealed class StoryViewData(StoryEvent story) : ViewData
{
    public StoryEvent Story { get; } = story;
}

/// <summary>The parts of an answer's button.</summary>
public readonly record struct StoryAnswerView(UIButton Button, Image Icon, Image Bonus);

public sealed class StoryBubbleView : Component
{
    public Label Text = null!;
    public Image Tail = null!;
}

public sealed class EmojiBubble : Component
{
    public Image Icon = null!;
    public Image Tail = null!;
}

/// <summary>A line of the result page with a gain or a loss.</summary>
public sealed class StoryRewardView : Component
{
    public Label Sign = null!;
    public Image Icon = null!;
    public Label Value = null!;

    /// <summary>Opens an explanation of the reward.</summary>
    public UIButton InfoButton = null!;
}
