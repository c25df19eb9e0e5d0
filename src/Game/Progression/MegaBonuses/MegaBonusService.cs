/*
 * Decides when the mega bonus is ready, builds its rewards and pays the chosen one from the
 * callback of an advert. Update checks the cooldown and then IsNeedToShow, and SetReady stores the
 * result and tells subscribers. Once ready, the bonus is left alone by Update until
 * ResetMegaBoosterTimer starts a new cooldown. Two end dates and the first-launch flag go through
 * the save; the ready and shown flags don't.
 */
using R3;

namespace Tovlin.Progression.MegaBonuses;

/// <summary>
/// Three bonuses of which the player can choose one for an advert, and then must wait for a long time. No screen offers them yet.
/// </summary>
public sealed class MegaBonusService : IService
{
    private const int RewardsLoadStep = 4;
    private const int FirstWorkLevel = 2;

    private readonly RequirementsService _requirements;
    private readonly MegaBonusRewardFabric _rewardFabric = new();
    private readonly MegaBonusContainer.Dynamic _dynamic;
    private readonly MegaBonusContainer.Static _static;
    private readonly MegaBonusContainer.Events _events;
    private readonly GameApi _api;
    private readonly Context _context;

    public MegaBonusService(GameApi api, Context context, RequirementsService requirements)
    {
        (_api, _context, _requirements) = (api, context, requirements);
        _dynamic = context.DynamicData.MegaBonus;
        // Without settings the times are zero and the three bonuses are null, which Convert passes
        // on as null.
        _static = context.StaticData.GeneralSettings.Megabonus ?? new();
        _events = context.Events.MegaBonus;
        context.Events.Loading.OnLoadStep.Where(step => step == RewardsLoadStep).Subscribe(_ => UpdateMegaBonusRewards());
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.LoadAfterDeath += OnLoad;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
    }

    private DateTime RealTime => _context.DynamicData.Lifecycle.RealDateTime;

    public void Update(DateTime now)
    {
        _ = now;
        // A ready bonus isn't checked again, so it doesn't lapse when the conditions change.
        if (_dynamic.IsMegaBonusReady)
            return;
        // IsNeedToShow uses up the first launch, so it must stay behind the cooldown check. A
        // result of false is sent too, which keeps the timer of subscribers going.
        SetReady(_dynamic.CooldownTimer <= TimeSpan.Zero && IsNeedToShow());
        if (!_dynamic.IsMegaBonusReady)
            return;
        _dynamic.IsMegaBonusShowed = false;
        _events.OnMegaBonusShowed.OnNext(false);
    }

    /// <summary>
    /// Whether a bonus is due. The first one comes with the second job, and this returns true for it only once. Later ones come after an
    /// interval.
    /// </summary>
    public bool IsNeedToShow()
    {
        if (!_dynamic.IsBonusFirstLaunch)
            return _dynamic.BoosterIntervalEndDate <= RealTime;
        // While the check for job level 2 fails, the flag stays true and the result is false. Once
        // it passes, the flag drops and the result is true; the next call already goes by the
        // interval.
        _dynamic.IsBonusFirstLaunch = !_requirements.Check(PropertyType.Work, FirstWorkLevel);
        return !_dynamic.IsBonusFirstLaunch;
    }

    public void WatchMegaBonusAd(DynamicBonusData bonus, Action? onComplete) => _api.Ad.ShowAd(bonus.Prototype.Placement, () =>
    {
        // The new cooldown starts before the reward is applied, so whatever reacts to the reward
        // finds the bonus no longer ready.
        ResetMegaBoosterTimer();
        _api.Reward.ApplyMegaBonusReward(bonus.ConvertedRewards);
        onComplete?.Invoke();
    });

    public void ResetMegaBoosterTimer()
    {
        _dynamic.BoosterCooldownEndDate = RealTime.AddSeconds(_static.Cooldown);
        SetReady(false);
    }

    /// <summary>
    /// One bought product is enough to switch to IAPInterval. This date is separate from the
    /// cooldown, and a later bonus needs both to have passed.
    /// </summary>
    public void ResetIntervalTimer() => _dynamic.BoosterIntervalEndDate =
        RealTime.AddSeconds(_context.DynamicData.IAP.BoughtProducts.Count > 0 ? _static.IAPInterval : _static.Interval);

    /// <summary>
    /// Moves only the end date: the bonus becomes ready in Update, and only if IsNeedToShow agrees.
    /// </summary>
    public void SkipTimer() => _dynamic.BoosterCooldownEndDate = RealTime;

    public void UpdateMegaBonusRewards()
    {
        _dynamic.FirstBonus = Convert(_static.FirstBonus);
        _dynamic.SecondBonus = Convert(_static.SecondBonus);
        _dynamic.ThirdBonus = Convert(_static.ThirdBonus);
    }

    private void SetReady(bool isReady)
    {
        // The flag is set before the events, so subscribers that read the data see the new state.
        _dynamic.IsMegaBonusReady = isReady;
        _events.OnTimer.OnNext(_dynamic.CooldownTimer);
        _events.OnBonusReady.OnNext(isReady);
    }

    /// <summary>
    /// Cells for which CreateReward returns null are left out: of three cells with one unknown
    /// type, two rewards remain.
    /// </summary>
    private DynamicBonusData? Convert(BonusPrototype? bonus) =>
        bonus is null ? null : new() { Prototype = bonus, ConvertedRewards = [.. bonus.Rewards.Select(CreateReward).OfType<IReward>()] };

    private IReward? CreateReward(SimpleRewardPrototype cell)
    {
        var reward = _rewardFabric.Create(cell.Type);
        reward?.Initialize(_context, _api, cell.Value);
        return reward;
    }

    private void OnLoad(PersistentData data)
    {
        _dynamic.BoosterCooldownEndDate = data.MegaBonus.BoosterCooldownEndDate;
        _dynamic.BoosterIntervalEndDate = data.MegaBonus.BoosterIntervalEndDate;
        _dynamic.IsBonusFirstLaunch = data.MegaBonus.IsBonusFirstLaunch;
    }

    private void OnSave(PersistentData data) => data.MegaBonus = new()
    {
        BoosterCooldownEndDate = _dynamic.BoosterCooldownEndDate,
        BoosterIntervalEndDate = _dynamic.BoosterIntervalEndDate,
        IsBonusFirstLaunch = _dynamic.IsBonusFirstLaunch,
    };
}
