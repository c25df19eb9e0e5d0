/*
 * Shows the day's tasks as cells of a grid, with a score bar and reward marks above a common
 * state, Today. DoFill builds the cells once per opening, and FillPage writes their contents,
 * again whenever the language changes. A click on a ready task claims it in DailyTasksService at
 * once, so the data is ahead of the picture while the effects run. If the claim reaches a reward,
 * DoAddScore animates bar, counter and mark, and pays afterwards.
 */
namespace Tovlin.Progression.DailyTasks;

/// <summary>The window with today's tasks and the bar for their points.</summary>
public sealed class DailyTasksWindowService(Context context, GameApi api, UiService ui)
    : BaseScreenService2<DailyTasksWindowView>(context, api, ui)
{
    // Milliseconds.
    private const int FxFlyWait = 250;
    /// <summary>
    /// As long as the counter's tween of 0.4 seconds.
    /// </summary>
    private const int ProgressWait = 400;
    /// <summary>
    /// Covers the pulse of the mark, 0.2 seconds each way.
    /// </summary>
    private const int PulseWait = 400;
    private const int ScaleWait = 600;

    /// <summary>
    /// The score at which the bar is full: 40 points fill 0.4 of it, and 120 points still give 1.
    /// </summary>
    private const float FullScore = 100;
    private const float CollectedAlpha = 0.5f;

    /// <summary>
    /// One entry for each bound cell. The callback in CreateList adds them, and ReFill runs through
    /// them.
    /// </summary>
    private readonly List<Entity> _entities = [];
    private readonly List<RewardEntity> _rewardEntities = [];

    /// <summary>The points that the counter shows. While it moves, they are fewer than the player has.</summary>
    private int _shownScore;

    public override ViewType ViewType => TovlinViewType.DailyTasksWindowView;

    private DailyTasksContainer.Dynamic Today => _dynamic.DailyTasks;

    private float FilledShare => Math.Clamp(Today.Score / FullScore, 0, 1);

    /// <summary>Opens the window as soon as the player is on the main screen.</summary>
    public void Show() => _api.Executor.AddToQueueOnce(ShowAsyncInner);

    public void ReFill() => _entities.ForEach(FillItem);

    protected override Task DoFill(DailyTasksWindowView view)
    {
        // The cells must exist before FillPage, which fills only what is in _entities.
        CreateList();
        FillPage();
        WhenLanguageChanges(FillPage);
        return Task.CompletedTask;
    }

    private void FillPage()
    {
        ReFill();
        FillRewards();
    }

    private void CreateList()
    {
        // The callback of Bind only adds, so entries from an earlier opening must go first.
        _entities.Clear();
        _view.Grid.Bind(Today.List, (DailyTaskEntity task, DailyTaskView cell) => _entities.Add(new(task.Prototype, task, cell)));
    }

    private void FillItem(Entity entity)
    {
        UpdateInfo(entity);
        UpdateProgress(entity);
        UpdateUpgradeButton(entity);
        SubscribeButton(entity);
    }

    private void UpdateInfo(Entity entity)
    {
        entity.View.RewardText.Text = $"{entity.Prototype.Score}";
        entity.View.DescriptionText.Text = Text(entity.Prototype.Description);
        _api.UiTools.DoSprite(entity.View.Picture, PictureOf(entity.Prototype));
    }

    /// <summary>
    /// Uses the counter name before the colon, as CreateEntity does: "DigGameCount:3" gives the
    /// shovel, and a name without a case, such as "WatchAd", gives the general icon.
    /// </summary>
    private static string PictureOf(DailyTaskPrototype task) => task.Task.Split(':')[0].Trim() switch
    {
        "ApplyClothesCount" => "icons/clothes",
        "ApplyHomeCount" => "icons/home",
        "ApplyTransportCount" => "icons/transport",
        "ApplyWorkCount" => "icons/work",
        "BankCashbackCount" or "BankDepositCount" => "icons/bank",
        "CompleteQuests" => "icons/star",
        "DigChestCount" or "DigGameCount" => "icons/shovel",
        "PlayMonths" => "icons/calendar",
        "StoryEndId" => "icons/story",
        "UpgradeBusinessCount" => "icons/business",
        _ => "icons/dailyquest",
    };

    private static void UpdateProgress(Entity entity)
    {
        entity.View.ProgressText.Text = entity.Data.Progress.ProgressString;
        entity.View.Progress.Value = entity.Data.Progress.ProgressRatio;
        entity.View.CanvasGroup.Alpha = entity.Data.Status == DailyTaskStatus.Collected ? CollectedAlpha : 1;
    }

    /// <summary>
    /// A collected task shows the check mark instead of the button. A task in progress keeps its
    /// button, but disabled.
    /// </summary>
    private void UpdateUpgradeButton(Entity entity)
    {
        var (view, status) = (entity.View, entity.Data.Status);
        view.Check.SetActive(status == DailyTaskStatus.Collected);
        view.Button.Object.SetActive(status != DailyTaskStatus.Collected);
        if (status == DailyTaskStatus.Ready)
            _api.UiTools.ButtonGreen(view.Button);
        else
            _api.UiTools.ButtonDisabled(view.Button);
        _api.UiTools.ButtonText(view.Button, Text("ui.button.claim"));
    }

    private void SubscribeButton(Entity entity) => entity.View.Button.ReBind(() => OnClick(entity));

    private void OnClick(Entity entity)
    {
        // Claim doesn't check the status itself. It sets Collected at once, so a second click on
        // the same task ends here and adds no points.
        if (entity.Data.Status != DailyTaskStatus.Ready)
            return;
        var score = entity.Prototype.Score;
        var milestone = _context.Services.DailyTasks.Claim(entity.Data);
        _context.Services.FxService.CustomRewardFlyFx(
            "DailyQuest",
            score,
            entity.View.Placement.Position,
            _view.CountText.Placement.Position,
            () => DoAddScore(score, milestone).Forget("paying for daily tasks"));
        // Shows the task as collected without waiting for the flying effect.
        FillItem(entity);
    }

    /// <summary>Moves the bar and then pays the reward. The player gets it even if the window or the game is closed meanwhile.</summary>
    private async Task DoAddScore(int score, DailyTaskRewardPrototype? milestone)
    {
        if (milestone is null)
            return;
        // The payment is registered before the animation begins. AnimateProgrss returns early when
        // the window closes, and pay still runs then.
        var pay = _api.Deliveries.Expect(() => _api.Reward.GrantScoped(milestone.Rewards, new("quests", milestone.ID)));
        await AnimateProgrss(score, milestone);
        pay();
    }

    /// <summary>
    /// Plays only the show and changes no points. The window can close during any wait, so the view
    /// is checked again before it is used. With a pulsing mark the waits add up to 250 + 400 + 400
    /// + 600 = 1650 ms.
    /// </summary>
    private async Task AnimateProgrss(int score, DailyTaskRewardPrototype milestone)
    {
        await Flow.Delay(FxFlyWait);
        if (!IsViewActive)
            return;
        // The tween's callback holds on to this view, whatever _view refers to later.
        var view = _view;
        view.Progress.Value.TweenTo(FilledShare, 0.2f, value => view.Progress.Value = value).BoundTo(view);

        // If two tasks are claimed quickly, the first animation counts the points of both. The counter must not go back then.
        Math.Clamp(_shownScore, Today.Score - score, Today.Score).TweenTo(Today.Score, 0.4f, ShowScore).BoundTo(view);
        await Flow.Delay(ProgressWait);
        if (!IsViewActive)
            return;
        // Compares references. That works because Claim returns a row of the same list from which
        // FillRewards made the entries.
        if (_rewardEntities.Find(reward => reward.Prototype == milestone) is { } reached)
        {
            reached.View.Placement.ScaleTo(1.35f, 0.2f, Ease.OutFlash).ThereAndBack();
            await Flow.Delay(PulseWait);
        }

        await Flow.Delay(ScaleWait);
    }

    /// <summary>
    /// Also remembers the number, so that the next animation can start from it. If the counter
    /// already shows 50 of 50 after a quick double claim, the second animation stays at 50 instead
    /// of starting at 40.
    /// </summary>
    private void ShowScore(int score) => _view.CountText.Text = $"{_shownScore = score}";

    private void FillRewards()
    {
        _view.Progress.Value = FilledShare;
        ShowScore(Today.Score);
        _view.RenewText.Text = Text("daily.tasks.renew_in").Format((Today.ResetTime - Time.LocalNow).ToTimer());
        _rewardEntities.Clear();
        // Zip stops at the shorter side: five rows and four marks show the first four rows.
        foreach (var (row, marker) in _context.StaticData.DailyTasks.Rewards.Zip(_view.Rewards))
        {
            marker.Count.Text = $"{row.Score}";
            // The icon stands for the first reward only. With an empty list or no info, the mark
            // keeps the icon it has.
            if (row.Rewards is [var first, ..] && _api.Reward.CreateReward(first)?.Info is { } info)
                _api.UiTools.DoSprite(marker.Icon, info.Icon);
            _rewardEntities.Add(new(row, marker));
        }
    }

    private sealed record Entity(DailyTaskPrototype Prototype, DailyTaskEntity Data, DailyTaskView View);

    private sealed record RewardEntity(DailyTaskRewardPrototype Prototype, DailyTasksRewardView View);
}
