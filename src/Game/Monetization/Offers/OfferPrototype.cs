namespace Tovlin.Monetization.Offers;

[Pending("offers")]
public sealed class OfferPrototype : IId
{
    public string ID { get; set; } = "";
}
