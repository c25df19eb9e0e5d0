namespace Tovlin.Analytics;

/// <summary>Writes down what happens in the game for those who balance it. Nothing leaves the machine.</summary>
[Pending("statistics")]
public sealed partial class AnalyticService : IService
{
    public AnalyticService(Context context, HealthJoyStoreService healthJoyStore)
    {
        _ = (context, healthJoyStore);
        new AnalyticContractService(this).Contract();
    }

    public void OnWorkChange(float months, WorkCategory category) => _ = (months, category);

    public void LogIncome(MoneyOperationContext context, float amount) => _ = (context, amount);

    public void LogSpend(MoneyOperationContext context, float amount) => _ = (context, amount);

    public void OnBankInvest(string depositId) => _ = depositId;

    public void OnBankClaim(string depositId) => _ = depositId;

    public void OnWelcomeBackClaim(string buttonType) => _ = buttonType;

    public void OnBankCashbackClaimed(double amount) => _ = amount;

    public void OnAppLaunch() => Event("AppLaunch");

    public void OnDeath(string cause) => Event("Death", cause);

    public void OnDeeplinkInstall(string from, string linkType) => Event("CrossPromoDeeplinkInstall", from, linkType);

    public void OnDeeplinkRewardReceived(string from) => Event("CrossPromoDeeplinkRewardReceived", from);

    public void OnCrossPromoClick(string id) => Event("CrossPromoClick", id);

    public void OnCrossPromoShow(string id) => Event("CrossPromoShow", id);

    public void OnCrossPromoRewarded(string id, string rewardId) => Event("CrossPromoRewarded", id, rewardId);

    public void OnTrafficSourceChange(string attribution) => Event("TrafficSourceChange", attribution);

    public void OnInAppPurchaseCompletedOffer(string offerId, string offerType, int placement, string screen) =>
        Event("InAppPurchaseCompletedOffer", offerId, offerType, placement, screen);

    public void OnOfferShow(string offerId, string offerType) => Event("OfferShow", offerId, offerType);

    public void OnOfferClick(string offerId, string offerType) => Event("OfferClick", offerId, offerType);

    public void OnTimeControlPause() => Event("TimeControlPause");

    public void OnTimeControlSpeedUp() => Event("TimeControlSpeedUp");

    public void OnPushNotificationPermission(bool allowed) => Event("PushNotificationPermission", allowed);

    private static void Event(string name, params object[] details) => Log.Info($"event {name} {string.Join(", ", details)}");
}
