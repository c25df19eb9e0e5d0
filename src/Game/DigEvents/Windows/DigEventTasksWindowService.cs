/*
 * Shows the tasks that aren't collected yet, above all those that are ready. ReFill wraps them in
 * entities and gives them to the scroller, which gets its cells from GetCellView; FillItem writes
 * a task's state into its cell. A click ends in CollectReward, which either has the hub pay out a
 * ready task or lets GoTo open the place where the task is done. In the second case this window
 * and the event's window then close, unless GoTo returns false.
 */
using System.Numerics;
using R3;

namespace Tovlin.DigEvents.Windows;

/// <summary>
/// Lists the tasks of the digging event. The player collects the rewards here; unfinished tasks lead to the place where they are done.
/// </summary>
public sealed class DigEventTasksWindowService(Context context, GameApi api, UiService ui)
    : DigEventDialogService<DigEventTasksWindowView>(context, api, ui)
{
    /// <summary>
    /// Used twice: as the wait before this window hides, and as the argument for hiding the event's
    /// window.
    /// </summary>
    private const int LeaveDelayMs = 100;
    private const int FingerMs = 1300;

    private ScrollerData<Entity>? _scrollerData;
    private List<Entity> _dataList = [];

    public override ViewType ViewType => TovlinViewType.DigEventTasksWindowView;

    protected override bool RewardsFlyOver => true;

    public Task Show() => ShowAndWait();

    protected override Task DoFill(DigEventTasksWindowView view)
    {
        ReFill();
        return Task.CompletedTask;
    }

    private void ReFill()
    {
        // True sorts before false in descending order, so ready tasks come first. The sort is
        // stable and keeps the table's order within both groups. Without a task list the window is
        // empty.
        var open = (_dynamic.DigEvent.Tasks ?? []).Where(task => !task.Collected).OrderByDescending(task => task.Ready);
        _dataList = [.. open.Select(task => new Entity(task))];
        _scrollerData = new(_view.Scroller, _dataList, GetCellView, GetCellViewSize);
        FillOffer();
        _scrollerData.Load();
    }

    private void FillOffer()
    {
        // Takes the first fish offer in the table; further ones appear just in the shop.
        var row = _context.StaticData.DigEvent.ShopRepository.List.Find(lot => lot is { Type: "Offer", Tab: "Fish" });
        // The offer is hidden if its row, its product or its reward is missing, since it couldn't
        // be filled.
        if (row is null || _api.IAP.GetIapProductInfo(row.OfferIapId) is not { } product || FirstReward(row) is not { } reward)
        {
            _view.IapOffer.SetActive(false);
            return;
        }

        _view.Title.Text = Text(row.Title);
        _view.KnivesCountText.Text = _api.UiTools.Caption(reward);
        ShowPrice(_view.IapButton, product);
        _view.IapButton.ReBind(() => BuyOffer(product));
    }

    private DigEventTaskView GetCellView(Entity row)
    {
        // The cell is stored in the row before FillItem runs, because FillItem and CollectReward
        // reach it through row.View.
        var cell = row.View = _view.Scroller.TakeCell(_view.TaskTemplate);
        cell.OnRefresh = () => FillItem(row);
        FillItem(row);
        return cell;
    }

    private float GetCellViewSize(Entity row) => _view.TaskTemplate.Height;

    private void FillItem(Entity row)
    {
        var (task, cell) = (row.Data, row.View!);
        cell.Description.Text = Text(task.Prototype.Description);
        cell.RewardCount.Text = $"{task.Prototype.RewardCount(task.Index)}";
        cell.Button.ReBind(() => CollectReward(row).Forget("following a task"));
        // A stage with a target of 0 reads "0/0" but has a ratio of 1, so the text is changed to
        // match the full bar.
        cell.ProgressText.Text = task.Progress.ProgressString == "0/0" ? "1/1" : task.Progress.ProgressString;
        cell.Progress.Value = task.Progress.ProgressRatio;
        // The last branch is for collected tasks. ReFill leaves them out, but a task whose final
        // reward was just taken stays in the list until the next fill.
        if (task.Ready)
            _api.UiTools.ButtonGreen(cell.Button);
        else if (task.InProgress)
            _api.UiTools.ButtonBuy(cell.Button);
        else
            _api.UiTools.ButtonDisabled(cell.Button);
        _api.UiTools.ButtonText(cell.Button, Text(task.Ready ? "ui.button.collect" : "ui.button.go"));
    }

    private async Task CollectReward(Entity row)
    {
        if (row.Data.Ready)
        {
            // The reward's position in the cell is passed along with the task. The list isn't
            // sorted again afterwards, so the row keeps its place and shows its new stage.
            Hub.Collect(row.Data, row.View!.Reward.Placement.Position);
            FillItem(row);
            return;
        }

        // False means there is nowhere to go, so the windows stay open.
        if (!GoTo(row.Data.ProgressManager))
            return;
        await Flow.Delay(LeaveDelayMs);
        Hide();
        _api.Services.DigEventWindow.Hide(LeaveDelayMs);
    }

    /// <summary>Goes to the place where the task is done. Returns whether the event's windows must close for that.</summary>
    private bool GoTo(DigEventTaskProgressManager? counter)
    {
        var services = _api.Services;
        switch (counter)
        {
            case DigEventDigChestCount or DigEventDigCount:
                services.MiniGamesScreen.Show();
                return true;
            case DigEventBankCashbackCount or DigEventBankDepositCount:
                services.BankScreen.Show().Forget("going to the bank");
                return true;
            case DigEventSkipWork or DigEventApplyWork:
                services.WorkScreen.Show();
                return true;
            case DigEventWatchAd or DigEventLogin:
                ShowWarning();
                return false;
            case DigEventCompleteQuests:
                // Runs on without being awaited, so the finger still points at the goal while the
                // windows close. Without a main screen view the target is null and nothing is
                // highlighted.
                Higlight(services.MainScreenService.View?.GoalContent.Placement).Forget("pointing at the goal");
                return true;
            case DigEventUpgradeBusinessCount:
                _ui.ShowBusiness();
                return true;
            // Matching the base class covers its subclasses at once: DigEventApplyFoodCount opens
            // the screen at Food.
            case Tasks.ApplyPropertyCount belongings:
                services.EnvironmentScreen.Show(belongings.PropertyType, 0);
                return true;
            default:
                // These two have no screen of their own, so closing the windows is enough. A
                // missing or unlisted counter gives false.
                return counter is DigEventPlayMonths or DigEventStoryEnd;
        }
    }

    private void ShowWarning() => _api.UiTools.ShowWarning(Text("achievement.new.reach_goal.title")).Forget("explaining a task");

    private async Task Higlight(Placement? target)
    {
        if (target is null)
            return;
        // Stopping and resetting first lets a repeated call grow from normal size, not from
        // wherever the last animation had got to.
        target.StopAnimations();
        target.LocalScale = Vector3.One;
        target.ScaleTo(1.2f, 0.25f).ThereAndBack();
        _ui.ShowFingerRaw(target, 0.6f);
        await Flow.Delay(FingerMs);
        _ui.HideFinger();
    }

    private sealed class Entity(DigEventTaskDynamicEntity data) : ScrollerDataEntity
    {
        /// <summary>
        /// Null until the scroller has asked for the row's cell.
        /// </summary>
        public DigEventTaskView? View { get; set; }

        public DigEventTaskDynamicEntity Data { get; } = data;

        public CompositeDisposable Collector { get; } = [];
    }
}
