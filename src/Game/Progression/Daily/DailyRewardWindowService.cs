using R3;

namespace Tovlin.Progression.Daily;

/// <summary>The window with the daily rewards of a week, and the button that claims today's.</summary>
public sealed class DailyRewardWindowService : BaseDialogService<DailyRewardWindowView>
{
    private const int PopupDelayMs = 5000;
    private const int DaysInWeek = 7;

    private readonly DailyRewardDynamicContainer _reward;
    private readonly DailyRewardStaticContainer _static;
    private readonly DailyRewardEventContainer _events;
    private bool _isClaimPressed;

    public DailyRewardWindowService(Context context, GameApi api, UiService ui)
        : base(context, api, ui)
    {
        _reward = context.DynamicData.DailyReward;
        _static = context.StaticData.DailyReward;
        _events = context.Events.DailyReward;
        context.Events.Lifecycle.OnGameReady.Where(isReady => isReady).Subscribe(_ => DelayedShowIfCanClaim());
    }

    public override ViewType ViewType => TovlinViewType.DailyRewardWindowView;

    protected override bool RewardsFlyOver => true;

    /// <summary>Shows the window and ends when it is closed.</summary>
    public async Task Show()
    {
        if (IsViewActive)
            return;
        await ShowAndWait();
        TryAddDailyReward();
    }

    public void TryAddDailyReward()
    {
        if (!_isClaimPressed)
            return;
        // Reset before the claim, so that one press can't claim the next reward as well if the window stays open.
        _isClaimPressed = false;
        _context.Services.DailyReward.Claim();
    }

    /// <summary>After the start of the game, waits a few seconds and then opens the window if a reward can be claimed.</summary>
    public void DelayedShowIfCanClaim()
    {
        if (_context.StaticData.GeneralSettings.DailyRewardForcePopup)
            ShowSoon().Forget("offering the daily reward");

        async Task ShowSoon()
        {
            await Flow.Delay(PopupDelayMs, _dynamic.GameApi.Life);

            // Checked here because the game loop, which usually does it, may still wait for the welcome window to close.
            _api.CheckDailyReward();
            if (_reward.CanClaim)
                _api.Executor.AddToQueueOnce(Show);
        }
    }

    protected override Task DoFill(DailyRewardWindowView view)
    {
        view.Rewards.ForEach(day => day.Construct(_api, _context));
        view.Alert.Construct(_api, _context);
        _isClaimPressed = false;
        Redraw();
        _collector.Add(_context.Events.Lifecycle.OnSecondTick.Subscribe(_ => UpdateButton()));
        _collector.Add(_events.OnDailyRewardClaimed.Subscribe(_ => Redraw()));
        _collector.Add(_events.OnDailyRewardCanClaim.Subscribe(_ => Redraw()));
        view.ClaimButton.ReBind(OnClaimPressed);
        return Task.CompletedTask;
    }

    private void OnClaimPressed()
    {
        _isClaimPressed = _reward.CanClaim;
        TryAddDailyReward();
    }

    private void Redraw()
    {
        FillGrid();
        UpdateButton();
        _view.Alert.Check(typeof(DailyRewardAlert));
    }

    private void FillGrid()
    {
        var rows = _static.DailyRewardPrototype.List;
        var current = rows.ByIndexOrDefault(_reward.RewardIndex) ?? rows[0];
        foreach (var (row, cell) in rows.Where(row => row.Wheek == current.Wheek).Take(DaysInWeek).Zip(_view.Rewards))
        {
            cell.Fill(new()
            {
                Day = row.Day,
                IsCurrentDay = row == current,
                IsNextDay = row == current && _reward.NextClaim >= GameClock.Now,
                IsClaimed = row.Day < current.Day,
                Rewards = _api.Reward.CreateRewards(row.Rewards),
            });
        }
    }

    private void UpdateButton()
    {
        _view.ButtonText.Text = IapShopDailyBonuvView.TimerText(_reward);
        if (_reward.CanClaim)
            _api.UiTools.ButtonGreen(_view.ClaimButton);
        else
            _api.UiTools.ButtonDisabled(_view.ClaimButton);
    }
}
