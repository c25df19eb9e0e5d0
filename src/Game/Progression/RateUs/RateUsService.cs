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

    public RateUsService(GameApi api, Context context)
    {
        (_api, _context) = (api, context);
        _workLevel = context.StaticData.GeneralSettings.RateDialogWorkLevel;
        _dynamic = context.DynamicData.RateUs;
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.LoadAfterDeath += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += data => data.RateUs.CopyFrom(_dynamic);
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
        _api.Executor.AddToQueue(() => _api.Reward.ApplyRateUsReward(RewardValue));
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

    private void OnLoad(PersistentData data) => _dynamic.CopyFrom(data.RateUs);
}
