/*
 * Holds the controls and cell templates of the achievements window without logic of its own;
 * AchievementNewWindowService fills them.
 */
namespace Tovlin.Progression.Achievements;

public sealed class AchievementNewWindowView : BaseScreenWindowView
{
    public UIButton CloseButton = null!;
    public RecyclingList Scroller = null!;
    public ListSeparatorView SeparatorTemplate = null!;
    /// <summary>
    /// Used for the play section, and WinNodeTemplate for the win section. The height of the
    /// template becomes the height of the row.
    /// </summary>
    public AchievementNewNodeView NodeTemplate = null!;
    public AchievementNewNodeView WinNodeTemplate = null!;

    public override ViewType Type => TovlinViewType.AchievementNewWindowView;
}

public sealed class AchievementNewNodeView : RefreshingCell
{
    public Label Description = null!;
    public Label RewardText = null!;
    public Image Picture = null!;
    public Image Icon = null!;
    public UIButton CollectButton = null!;
    public UIButton InfoButton = null!;
    public Group CanvasGroup = null!;
    /// <summary>
    /// Shown once the reward is collected, when CollectButton disappears.
    /// </summary>
    public SceneObject Check = null!;
}
