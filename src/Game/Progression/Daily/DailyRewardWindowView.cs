/*
 * Holds the controls of the daily reward window, which DailyRewardWindowService fills and binds.
 */
namespace Tovlin.Progression.Daily;

public sealed class DailyRewardWindowView : BaseDialogView
{
    /// <summary>
    /// Cells in the order of the days; a row without a cell isn't drawn.
    /// </summary>
    public List<DailyRewardView> Rewards = [];
    public UIButton CloseButton = null!;
    public UIButton ClaimButton = null!;
    public Label ButtonText = null!;
    public AlertView Alert = null!;

    public override ViewType Type => TovlinViewType.DailyRewardWindowView;
}
