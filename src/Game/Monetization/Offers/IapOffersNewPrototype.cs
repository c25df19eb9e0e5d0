namespace Tovlin.Monetization.Offers;

[Pending("offers")]
public sealed class IapOffersNewPrototype : IId
{
    public string ID { get; set; } = "";
}
