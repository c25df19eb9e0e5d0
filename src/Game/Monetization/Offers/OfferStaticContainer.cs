namespace Tovlin.Monetization.Offers;

[Pending("offers")]
public sealed class OfferStaticContainer
{
    public const string Path = "IapOffers";

    public CollectionRepository<OfferPrototype> Repository = new();
}
