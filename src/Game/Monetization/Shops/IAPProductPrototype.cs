namespace Tovlin.Monetization.Shops;

[Pending("buying with real money")]
public sealed class IAPProductPrototype : IId
{
    public string ID { get; set; } = "";
}
