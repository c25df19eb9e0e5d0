namespace Tovlin.Monetization.Shops;

[Pending("buying with real money")]
public sealed class LocalStoreService(Context context) : PendingService(context), IIAPService;
