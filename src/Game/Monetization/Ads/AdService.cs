using R3;

namespace Tovlin.Monetization.Ads;

/// <summary>Shows adverts and reports their results, and determines when one is due between screens.</summary>
public sealed partial class AdService : IService
{
    private readonly MediationAdImplementation _adImplementation;
    private readonly AnalyticService _analytic;
    private readonly Context _context;
    private readonly AdContainer.Dynamic _ad;

    /// <summary>Receives the results of the advert that was requested last.</summary>
    private Action<AdRewardActionType>? _onCompleteAction;
    private Action<AdRevenueInfo>? _onPaidAction;

    public AdService(Context context, MediationAdImplementation mediation, AnalyticService analytic)
    {
        (_context, _adImplementation, _analytic) = (context, mediation, analytic);
        _ad = context.DynamicData.Ad;
        mediation.CompleteCallback += (_, result) => OnCompleteAction(result);
        mediation.CompletePaidCallback += (_, info) => OnPaidAction(info);
        mediation.OnAdLoaded += (_, loaded) => OnAdLoaded(loaded);
        context.Events.Loading.OnLoadStep.Where(step => step == 3).Subscribe(_ => OnLoadStep());
        context.Events.SaveLoad.AfterDataLoaded += OnLoad;
        context.Events.SaveLoad.OnGameStart += OnGameStart;
        context.Events.SaveLoad.BeforeDataSave += OnSave;
    }

    /// <summary>
    /// Whether a reward for an advert can be given. Always true if the player has switched off adverts, because he gets the reward
    /// without one.
    /// </summary>
    public bool IsRewardedReady => IsAdFree || _adImplementation.IsRewardedReady;

    public bool IsInterstitialReady => _adImplementation.IsInterstitialReady;

    internal MediationAdImplementation Mediation => _adImplementation;

    private bool IsAdFree => _ad.NoAdsType.IsNoRewards();

    /// <summary>Shows an advert. The callback always runs at the end of a frame, never before this method returns.</summary>
    /// <param name="callback">Receives the result, also if no advert could be shown.</param>
    /// <param name="placement">The place in the game where the advert is offered.</param>
    /// <param name="type">The kind of advert to show.</param>
    /// <param name="replaced">Whether the advert replaces a rewarded one and counts as such.</param>
    /// <returns>Whether the advert is shown, or its reward given without one.</returns>
    public bool ShowImpl(Action<AdRewardActionType> callback, string placement, AdType type, bool replaced)
    {
        var requested = replaced ? AdType.REWARDED : type;
        _onCompleteAction = ResultsFor(callback, requested);
        _onPaidAction = info => ReportRevenue(info, requested, placement, type);
        if (_ad.IsDummyWatch || _ad.NoAdsType.IsNoAdsFor(type))
        {
            OnCompleteAction(AdRewardActionType.Success);
            return true;
        }

        switch (type)
        {
            case AdType.REWARDED when _adImplementation.IsRewardedReady:
                _adImplementation.ShowRewardedAd(placement, GenerateCustomData());
                return true;
            case AdType.INTERSTITIAL when _adImplementation.IsInterstitialReady:
                _adImplementation.ShowInterstitialAd(placement, GenerateCustomData());
                return true;
            case AdType.REWARDED or AdType.INTERSTITIAL:
                OnCompleteAction(AdRewardActionType.Failed);
                return false;
            default:
                return false;
        }
    }

    /// <summary>Called once a second, except while an advert is shown.</summary>
    public void Update()
    {
        if (!_ad.IsInterstitialsAllowed)
            return;
        EndTimedModes();
        _ad.InterstitialCooldown--;
    }

    // Banners are not supported; the game only leaves room for one.
    public void ShowBanner()
    {
    }

    public void HideBanner()
    {
    }

    /// <summary>Wraps the callback: after the first result, only a success is passed on.</summary>
    private Action<AdRewardActionType> ResultsFor(Action<AdRewardActionType> callback, AdType requested)
    {
        var showResult = AdRewardActionType.None;
        return result =>
        {
            if (showResult != AdRewardActionType.None && result != AdRewardActionType.Success)
                return;
            showResult = result;
            if (result == AdRewardActionType.Success && requested == AdType.INTERSTITIAL)
                _ad.InterstitialCount++;
            _context.Events.Ad.OnAdWatch.OnNext(requested);
            callback(result);
            ResetInterstitialCooldown(requested);
        };
    }

    private void OnCompleteAction(AdRewardActionType result) => Deliver(result).Forget("the result of an advert");

    private async Task Deliver(AdRewardActionType result)
    {
        await Flow.EndOfFrame();
        _onCompleteAction?.Invoke(result);
    }

    private void OnLoadStep() => _adImplementation.InitRevenueSegments();

    private void OnAdLoaded(AdPrice loaded)
    {
        if (loaded.Type == AdType.REWARDED)
            _ad.NextRewardedPrice = loaded.Price;
        else
            _ad.NextInterstitialPrice = loaded.Price;
    }

    private void OnLoad(PersistentData data)
    {
        var saved = data.Ad;
        (_ad.IsInterstitialsAllowed, _ad.NoAdsType) = (saved.IsInterstitialsAllowed, saved.NoAdsType);
        (_ad.NoAdsTimerEnd, _ad.NoRewardAdsTimerEnd, _ad.NoInterstitialAdsTimerEnd) =
            (saved.NoAdsTimer, saved.NoRewardAdsTimer, saved.NoInterstitialAdsTimer);
        (_ad.InterstitialCount, _ad.RewardsAdsCount) = (saved.InterstitialCount, saved.RewardsAdsCount);
    }

    private void OnSave(PersistentData data) => data.Ad = new()
    {
        IsInterstitialsAllowed = _ad.IsInterstitialsAllowed,
        NoAdsType = _ad.NoAdsType,
        NoAdsTimer = _ad.NoAdsTimerEnd,
        NoRewardAdsTimer = _ad.NoRewardAdsTimerEnd,
        NoInterstitialAdsTimer = _ad.NoInterstitialAdsTimerEnd,
        InterstitialCount = _ad.InterstitialCount,
        RewardsAdsCount = _ad.RewardsAdsCount,
    };
}
