namespace Tovlin.Progression.Stories;

/// <summary>A story on the screen: first the question with its answers, then what came of it.</summary>
public sealed class StoryScreenView : BaseDialogView
{
    public Image Home = null!;
    public Image CharacterIcon = null!;
    public Placement SpeechBubble = null!;
    public Label Speech = null!;
    public Image Emoji = null!;
    public Label DescriptionText = null!;

    public SceneObject QuestionContent = null!;
    public List<StoryAnswerView> Answers = null!;

    public SceneObject AnswerContent = null!;
    public GridView RewardsList = null!;
    public UIButton Reroll = null!;
    public UIButton OkBtn = null!;

    public override ViewType Type => TovlinViewType.StoryWindowView;
}

public sealed class StoryAnswerView : Component
{
    public UIButton Button = null!;

    /// <summary>What the answer is sure to bring.</summary>
    public Image Bonus = null!;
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
