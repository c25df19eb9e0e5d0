using R3;

namespace Tovlin.Monetization.AdCascades;

/// <summary>
/// A ladder of adverts that pay, with a pause between its steps. It begins anew at its top, at midnight and in a new life.
/// </summary>
public sealed class AdCascadeService : IService
{
    private const int AlertSuppressionSeconds = 45;
    private const int RestartMs = 150_000;

    private readonly Context _context;
    private readonly GameApi _api;
    private readonly AdCascadeContainer.Dynamic _dynamic;
    private bool _alertActive;
    private DateTime _alertSuppressedUntil;

    /// <summary>Counts the ladders, so that a restart that was meant for an earlier one leaves the present one alone.</summary>
    private int _ladder;

    public AdCascadeService(Context context, GameApi api)
    {
        (_context, _api, _dynamic) = (context, api, context.DynamicData.AdCascade);
        var events = context.Events;
        events.SaveLoad.AfterDataLoaded += data => events.SaveLoad.WhenAllLoaded(() => OnLoad(data));
        events.SaveLoad.BeforeDataSave += OnSave;
        events.SaveLoad.LoadAfterDeath += _ => Reset();
        events.MainScreen.OnScreenReady.Merge(events.AdCascade.OnUpdated).Subscribe(_ => UpdateAlert());
        events.Lifecycle.OnSecondTick.Where(_ => !_alertActive).Subscribe(_ => UpdateAlert());
    }

    public bool AdReady => !IsFinished && NextAdTime < GameClock.Now;

    public DateTime NextAdTime => _dynamic.LastAdWatchTime.AddSeconds(_context.StaticData.GeneralSettings.AdCascadeTimeout);

    private List<AdCascadePrototype> Steps => _context.StaticData.AdCascade.Repository.List;

    private bool IsFinished => _dynamic.CurrentAdIndex >= Steps.Count;

    /// <summary>Who has paid to see fewer adverts gets one ladder a day.</summary>
    private bool MayBeginAgain => IsFinished && !_context.DynamicData.IAP.NoInterstitialBought;

    /// <param name="callback">Runs when the step has been paid.</param>
    public void WatchAd(Action? callback)
    {
        if (Steps.ElementAtOrDefault(_dynamic.CurrentAdIndex) is { } step && GameClock.Now >= _dynamic.LastAdWatchTime)
            _api.Ad.ShowAd(AdRewardPlacement.ad_cascade, () => Climb(step, callback));
    }

    public void CheckTimeAndReset()
    {
        _dynamic.ResetTime = Midnight.Within(_dynamic.ResetTime);
        if (_dynamic.ResetTime < Time.LocalNow)
            Reset();
    }

    /// <summary>The player has just looked.</summary>
    public void SuppressMainScreenAlert()
    {
        _alertSuppressedUntil = GameClock.Now.AddSeconds(AlertSuppressionSeconds);
        UpdateAlert();
    }

    private void Climb(AdCascadePrototype step, Action? callback)
    {
        _api.Reward.GrantScoped(step.Rewards, new("adCascade", step.ID));
        _dynamic.CurrentAdIndex++;
        _dynamic.LastAdWatchTime = GameClock.Now;
        UpdateAlert();
        if (MayBeginAgain)
            ResetLater(_ladder).Forget("beginning the ladder of adverts anew");
        callback?.Invoke();
    }

    private async Task ResetLater(int ladder)
    {
        await Flow.Delay(RestartMs);
        if (ladder == _ladder)
            Reset();
    }

    private void Reset()
    {
        _ladder++;
        (_dynamic.CurrentAdIndex, _dynamic.LastAdWatchTime, _dynamic.ResetTime) = (0, DateTime.MinValue, Midnight.Next);
        _context.Events.AdCascade.OnUpdated.OnNext(Unit.Default);
    }

    private void UpdateAlert()
    {
        _alertActive = AdReady && GameClock.Now >= _alertSuppressedUntil;
        _context.DynamicData.MainScreen.AdCascadeAlert.OrNull()?.SetState(_alertActive);
    }

    private void OnLoad(PersistentData data)
    {
        var saved = data.AdCascade;
        (_dynamic.CurrentAdIndex, _dynamic.LastAdWatchTime, _dynamic.ResetTime) =
            (saved.CurrentAdIndex, saved.LastAdWatchTime, saved.ResetTime);
        if (saved.ResetTime < Time.LocalNow || MayBeginAgain)
            Reset();
        else
            _context.Events.AdCascade.OnUpdated.OnNext(Unit.Default);
    }

    private void OnSave(PersistentData data) => data.AdCascade = new()
    {
        ResetTime = _dynamic.ResetTime,
        CurrentAdIndex = _dynamic.CurrentAdIndex,
        LastAdWatchTime = _dynamic.LastAdWatchTime,
    };
}
