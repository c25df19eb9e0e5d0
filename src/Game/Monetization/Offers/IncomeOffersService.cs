namespace Tovlin.Monetization.Offers;

[Pending("income offers")]
public sealed class IncomeOffersService(Context context) : PendingService(context);
