namespace Tovlin.Progression.Stories;

/// <summary>A story on the screen: first the question with its answers, then what came of it.</summary>
public sealed class StoryScreenView : BaseDialogView
{
    public Placement DescriptionContent = null!;
    public Label DescriptionText = null!;

    /// <summary>The guest says something in words, or in a picture.</summary>
    public StoryBubbleView RightBubble = null!;
    public EmojiBubble EmojiRightBubble = null!;
    public Image Home = null!;

    /// <summary>Where his answer has taken them.</summary>
    public Image Place = null!;

    /// <summary>Evening or night, behind everybody.</summary>
    public Image Light = null!;
    public Image CharacterIcon = null!;

    /// <summary>The same guest, when he has come on his own feet.</summary>
    public Figure Guest = null!;

    /// <summary>What the guest has with him.</summary>
    public Image Thing = null!;

    /// <summary>He comes in when he has answered, and between the two stands what has come of it.</summary>
    public DaskAnimationController Hero = null!;
    public Image OutcomeThing = null!;

    /// <summary>For an answer that doesn't happen at home.</summary>
    public Group Moment = null!;

    public UIButton ButtonA = null!;
    public UIButton ButtonB = null!;
    public UIButton ButtonC = null!;
    public Image ButtonAIcon = null!;
    public Image ButtonBIcon = null!;
    public Image ButtonCIcon = null!;

    /// <summary>What each answer gives besides.</summary>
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

    /// <summary>The two sizes of a reward's picture. The template's rows have the small one.</summary>
    public int RewardIconBigHeight;
    public int RewardIconSmallHeight;

    /// <summary>For an answer that costs a video and has no picture of its own.</summary>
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

/// <summary>The parts of one answer.</summary>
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

/// <summary>A gain or a loss.</summary>
public sealed class StoryRewardView : Component
{
    public Label Sign = null!;
    public Image Icon = null!;
    public Label Value = null!;

    /// <summary>Says more about it.</summary>
    public UIButton InfoButton = null!;
}
