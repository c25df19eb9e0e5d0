namespace Tovlin.Monetization.Offers;

[Pending("offers")]
public sealed class OffersDynamicData
{
    public HashSet<string> CompletedOffers = [];
}
