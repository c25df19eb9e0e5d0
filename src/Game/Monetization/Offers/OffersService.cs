namespace Tovlin.Monetization.Offers;

[Pending("offers")]
public sealed class OffersService(Context context, OffersConditionFactory offersConditionFactory)
    : PendingService(context, offersConditionFactory);
