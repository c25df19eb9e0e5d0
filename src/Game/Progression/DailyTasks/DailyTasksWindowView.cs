/*
 * Holds the elements of the daily tasks window, of one task cell and of one reward mark;
 * DailyTasksWindowService fills them and reacts to clicks.
 */
namespace Tovlin.Progression.DailyTasks;

public sealed class DailyTasksWindowView : BaseScreenWindowView
{
    public UIButton CloseButton = null!;
    /// <summary>
    /// Takes a share from 0 to 1, not points.
    /// </summary>
    public Slider Progress = null!;

    /// <summary>The marks for the rewards along the bar, in the order of the table.</summary>
    public List<DailyTasksRewardView> Rewards = [];
    public Label CountText = null!;
    public Label RenewText = null!;
    public GridView Grid = null!;
    public ScrollView ScrollRect = null!;

    public override ViewType Type => TovlinViewType.DailyTasksWindowView;
}

public sealed class DailyTaskView : GameBehaviour
{
    public Label RewardText = null!;
    public Label DescriptionText = null!;
    public Image Picture = null!;
    /// <summary>
    /// Visible only when the task is collected; the button is hidden then.
    /// </summary>
    public SceneObject Check = null!;
    public UIButton Button = null!;
    public Label ProgressText = null!;
    public Slider Progress = null!;
    /// <summary>
    /// Fades the whole cell to half once the task is collected.
    /// </summary>
    public Group CanvasGroup = null!;
}

public sealed class DailyTasksRewardView : GameBehaviour
{
    public Image Icon = null!;
    public Label Count = null!;
}
