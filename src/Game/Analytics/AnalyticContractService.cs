/*
 * Links the message bus to the analytics service. Contract makes one subscription per message
 * type, and each handler unpacks its message and calls the matching method of AnalyticService. The
 * subscriptions are collected in one place, and Dispose ends them together. Nothing is forwarded
 * before Contract has run, and each further call would add a second set of subscriptions.
 */
using R3;

namespace Tovlin.Analytics;

/// <summary>
/// Passes messages on to the analytics. Features send them over the message bus, so that they don't depend on the analytics.
/// </summary>
public sealed class AnalyticContractService(AnalyticService analyticService) : IDisposable
{
    private readonly CompositeDisposable _compositeDisposable = [];

    /// <summary>Subscribes to the messages.</summary>
    public void Contract()
    {
        On<AppLaunchAnalyticMessage>(_ => analyticService.OnAppLaunch());
        On<AnalyticDeathMessage>(m => analyticService.OnDeath(m.Cause));
        On<AnalyticDeeplinkInstall>(m => analyticService.OnDeeplinkInstall(m.From, m.LinkType));
        On<AnalyticDeeplinkRewardReceiver>(m => analyticService.OnDeeplinkRewardReceived(m.From));
        On<AnalyticCrossPromoClick>(m => analyticService.OnCrossPromoClick(m.Id));
        On<AnalyticCrossPromoShow>(m => analyticService.OnCrossPromoShow(m.Id));
        On<AnalyticCrossPromoReward>(m => analyticService.OnCrossPromoRewarded(m.Id, m.RewardId));
        On<AnalyticTrafficSourceChange>(m => analyticService.OnTrafficSourceChange(m.Attribution));
        On<AnalyticInAppPurchaseCompletedOffer>(
            m => analyticService.OnInAppPurchaseCompletedOffer(m.OfferId, m.OfferType, m.Placement, m.Screen));
        On<AnalyticOfferShow>(m => analyticService.OnOfferShow(m.OfferId, m.OfferType));
        On<AnalyticOfferClick>(m => analyticService.OnOfferClick(m.OfferId, m.OfferType));
    }

    public void Dispose() => _compositeDisposable.Dispose();

    /// <summary>
    /// Subscribing through this method ties the subscription to Dispose. After Dispose the
    /// collection disposes whatever is added to it at once, so Contract can't revive the object.
    /// </summary>
    private void On<T>(Action<T> forward) => MessageBus.Receive<T>().Subscribe(forward).AddTo(_compositeDisposable);
}
