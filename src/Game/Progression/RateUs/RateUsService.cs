using R3;

namespace Tovlin.Progression.RateUs;

/// <summary>Asks once for a rating, when the career is under way, and pays for the answer.</summary>
public sealed class RateUsService : IService
{
    private const int ThanksDelaySeconds = 30;

    private readonly int _workLevel;
    private readonly RateUsContainer.Dynamic _dynamic;
    private readonly GameApi _api;
    private readonly Context _context;
    private IDisposable? _monthWatch;

    /// <summary>The thanks wait for the main screen. Until they are paid, a save says that they are still to come.</summary>
    private bool _isThanking;

    public RateUsService(GameApi api, Context context)
    {
        (_api, _context) = (api, context);
        _workLevel = context.StaticData.GeneralSettings.RateDialogWorkLevel;
        _dynamic = context.DynamicData.RateUs;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.LoadAfterDeath += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
    }

    /// <summary>Paid for any answer.</summary>
    public int RewardAlways => 500;

    /// <summary>Paid on top for a rating.</summary>
    public int RewardValue => 2000;

    public void Update()
    {
        if (!_dynamic.HasBeenRated && _context.DynamicData.Work.Current?.Level >= _workLevel)
            _monthWatch ??= _context.Events.Cycle.MonthObservable.Take(1).Subscribe(_ => _dynamic.IsNeedRate = true);

        if (!_dynamic.IsNeedReward || GameClock.Now <= _dynamic.RewardDateTime)
            return;
        _dynamic.IsNeedReward = false;
        _isThanking = true;
        _api.Executor.AddToQueue(Thank);
    }

    public void Rate(bool positive)
    {
        _dynamic.HasBeenRated = true;
        _dynamic.IsNeedRate = false;
        _dynamic.IsNeedReward = positive;
        _dynamic.RewardDateTime = GameClock.Now.AddSeconds(ThanksDelaySeconds);
        _monthWatch?.Dispose();
        _api.Reward.ApplyMoneyReward(RewardAlways, AccountingType.rate_us);
        _api.HardSave();
        if (positive)
            World.Current.Links.Open(_context.StaticData.GeneralSettings.RateUsLinkAndroid);
    }

    private async Task Thank()
    {
        var life = _context.DynamicData.GameApi.Life;
        await _api.Reward.ApplyRateUsReward(RewardValue);

        // What was paid to a life that is over has reached nobody.
        _isThanking = life.IsCancellationRequested;
    }

    private void OnSave(PersistentData data)
    {
        data.RateUs.CopyFrom(_dynamic);
        data.RateUs.IsNeedReward |= _isThanking;
    }

    private void OnLoad(PersistentData data)
    {
        _dynamic.CopyFrom(data.RateUs);
        _isThanking = false;
        _monthWatch?.Dispose();
        _monthWatch = null;
    }
}
