using R3;

namespace Tovlin.Progression.RateUs;

/// <summary>Asks the player once for a rating, when the hero has reached a certain job, and pays for the answer.</summary>
public sealed class RateUsService : IService
{
    private const int RewardDelaySeconds = 30;

    private readonly int _workLevel;
    private readonly RateUsContainer.Dynamic _dynamic;
    private readonly GameApi _api;
    private readonly Context _context;
    private IDisposable? _monthWatch;

    /// <summary>
    /// Whether the reward for a rating is waiting for the main screen. A save made meanwhile notes that it is still to be paid.
    /// </summary>
    private bool _isRewardWaiting;

    public RateUsService(GameApi api, Context context)
    {
        (_api, _context) = (api, context);
        _workLevel = context.StaticData.GeneralSettings.RateDialogWorkLevel;
        _dynamic = context.DynamicData.RateUs;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.LoadAfterDeath += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
    }

    /// <summary>The money that the player gets for any answer.</summary>
    public int RewardAlways => 500;

    /// <summary>The money that the player gets in addition for a rating.</summary>
    public int RewardValue => 2000;

    public void Update()
    {
        if (!_dynamic.HasBeenRated && _context.DynamicData.Work.Current?.Level >= _workLevel)
            _monthWatch ??= _context.Events.Cycle.MonthObservable.Take(1).Subscribe(_ => _dynamic.IsNeedRate = true);

        if (!_dynamic.IsNeedReward || GameClock.Now <= _dynamic.RewardDateTime)
            return;
        _dynamic.IsNeedReward = false;
        _isRewardWaiting = true;
        _api.Executor.AddToQueue(PayForRating);
    }

    public void Rate(bool positive)
    {
        _dynamic.HasBeenRated = true;
        _dynamic.IsNeedRate = false;
        _dynamic.IsNeedReward = positive;
        _dynamic.RewardDateTime = GameClock.Now.AddSeconds(RewardDelaySeconds);
        _monthWatch?.Dispose();
        _api.Reward.ApplyMoneyReward(RewardAlways, AccountingType.rate_us);
        _api.HardSave();
        if (positive)
            World.Current.Links.Open(_context.StaticData.GeneralSettings.RateUsLinkAndroid);
    }

    private async Task PayForRating()
    {
        var life = _context.DynamicData.GameApi.Life;
        await _api.Reward.ApplyRateUsReward(RewardValue);

        // If the life has ended meanwhile, the player didn't get the reward, so it stays due.
        _isRewardWaiting = life.IsCancellationRequested;
    }

    private void OnSave(PersistentData data)
    {
        data.RateUs.CopyFrom(_dynamic);
        data.RateUs.IsNeedReward |= _isRewardWaiting;
    }

    private void OnLoad(PersistentData data)
    {
        _dynamic.CopyFrom(data.RateUs);
        _isRewardWaiting = false;
        _monthWatch?.Dispose();
        _monthWatch = null;
    }
}
