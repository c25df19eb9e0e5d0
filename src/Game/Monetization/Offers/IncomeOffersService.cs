/*
 * Reports an empty list of bought offers, whatever iap is.
 */
namespace Tovlin.Monetization.Offers;

[Pending("income offers")]
public sealed class IncomeOffersService(Context context) : PendingService(context)
{
    public IReadOnlyList<IncomeOfferDynamic> BoughtOffers(bool iap) => [];
}
