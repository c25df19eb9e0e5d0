/*
 * Holds the widget references of the dig event's task dialog and of one task row, with no logic of
 * its own. The fields start as null!, so they must be set before use; only a row's Check may stay
 * null.
 */
namespace Tovlin.DigEvents.Windows;

public sealed class DigEventTasksWindowView : BaseDialogView
{
    public RecyclingList Scroller = null!;
    public DigEventTaskView TaskTemplate = null!;
    public UIButton Close = null!;
    public SceneObject IapOffer = null!;
    public UIButton IapButton = null!;
    public Label Title = null!;
    public Label KnivesCountText = null!;

    public override ViewType Type => TovlinViewType.DigEventTasksWindowView;
}

[FindsAnywhere]
public sealed class DigEventTaskView : RefreshingCell
{
    public Label Description = null!;
    public Image Reward = null!;
    public UIButton Button = null!;
    public Label RewardCount = null!;
    public Label ProgressText = null!;
    public Slider Progress = null!;
    public SceneObject? Check;
}
