/*
 * Answers as a game in which no advert is ready. The readiness checks and ShowImpl return false,
 * and the other methods leave no state behind, so calling them in any order makes no difference.
 * ShowImpl doesn't invoke its callback, so a caller has to go by the returned false and not wait
 * for an outcome.
 */
namespace Tovlin.Monetization.Adverts;

[Pending("adverts")]
public sealed class AdService(Context context, MediationAdImplementation mediationAdImplementation, AnalyticService analyticService) : PendingService(context, mediationAdImplementation, analyticService)
{
    public bool IsRewardedReady => false;

    public bool IsInterstitialReady => false;

    public bool IsTimeToShowInterstitial => false;

    public void Update() { }

    /// <summary>Returns whether it is shown; then the callback hears how it ended.</summary>
    public bool ShowImpl(Action<AdRewardActionType> callback, string placement, AdType type, bool replaced) => false;

    public void InterstitialTimerTick() { }

    public void ResetInterstitialCooldown(AdType type) => _ = type;

    public void BanInterstitial() { }

    public void IncreaseTimeToNextInterstitial(int seconds, int screens) => _ = (seconds, screens);

    public void ShowBanner() { }

    public void HideBanner() { }

    public void ActivateNoAds(long seconds) => _ = seconds;

    public void ActivateNoRewardAds(long seconds) => _ = seconds;

    public void ActivateNoInterstitialAds(long seconds) => _ = seconds;
}
