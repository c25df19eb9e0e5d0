using R3;

namespace Tovlin.Monetization.AdCascades;

/// <summary>
/// A series of adverts, each of which has its own reward. There is a pause between two steps. The series starts again some minutes after
/// its last step, at midnight and in a new life.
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

    /// <summary>The number of the present series. A delayed restart checks it, so as not to reset a later series.</summary>
    private int _series;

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

    /// <summary>
    /// Whether a finished series starts again on the same day. It doesn't for players who have paid to see fewer adverts.
    /// </summary>
    private bool CanRestart => IsFinished && !_context.DynamicData.IAP.NoInterstitialBought;

    /// <param name="callback">Called after the reward was paid.</param>
    public void WatchAd(Action? callback)
    {
        if (Steps.ElementAtOrDefault(_dynamic.CurrentAdIndex) is { } step && GameClock.Now >= _dynamic.LastAdWatchTime)
            _api.Ad.ShowAd(AdRewardPlacement.ad_cascade, () => PayStep(step, callback));
    }

    public void CheckTimeAndReset()
    {
        _dynamic.ResetTime = Midnight.Within(_dynamic.ResetTime);
        if (_dynamic.ResetTime < Time.LocalNow)
            Reset();
    }

    /// <summary>Hides the alert on the main screen for a while, because the player has just seen the series.</summary>
    public void SuppressMainScreenAlert()
    {
        _alertSuppressedUntil = GameClock.Now.AddSeconds(AlertSuppressionSeconds);
        UpdateAlert();
    }

    private void PayStep(AdCascadePrototype step, Action? callback)
    {
        _api.Reward.GrantScoped(step.Rewards, new("adCascade", step.ID));
        _dynamic.CurrentAdIndex++;
        _dynamic.LastAdWatchTime = GameClock.Now;
        UpdateAlert();
        if (CanRestart)
            ResetLater(_series).Forget("restarting the series of adverts");
        callback?.Invoke();
    }

    private async Task ResetLater(int series)
    {
        await Flow.Delay(RestartMs);
        if (series == _series)
            Reset();
    }

    private void Reset()
    {
        _series++;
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
        if (saved.ResetTime < Time.LocalNow || CanRestart)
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
