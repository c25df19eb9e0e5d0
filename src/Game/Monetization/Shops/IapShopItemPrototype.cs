namespace Tovlin.Monetization.Shops;

[Pending("the shop")]
public sealed class IapShopItemPrototype : IId
{
    public string ID { get; set; } = "";
}
