namespace Tovlin.Analytics;

[Pending("statistics")]
public sealed class AnalyticService(Context context, HealthJoyStoreService healthJoyStoreService) : PendingService(context, healthJoyStoreService);
