namespace Tovlin.Analytics;

[Pending("statistics")]
public sealed class AnalyticService(Context context, HealthJoyStoreService healthJoyStoreService) : PendingService(context, healthJoyStoreService)
{
    public void OnBankCashbackClaimed(double amount) => _ = amount;
}
