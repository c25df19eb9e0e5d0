namespace Tovlin.Monetization.Shops;

/// <summary>The data of the shop.</summary>
[Pending("the shop")]
public sealed class IapShopContainer
{
    public sealed class Static
    {
        public const string Path = "IapShop";

        public List<IapShopItemPrototype> Items = [];
    }
}
