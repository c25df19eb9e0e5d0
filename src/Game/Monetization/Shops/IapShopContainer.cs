namespace Tovlin.Monetization.Shops;

public static class IapShopContainer
{
    public sealed class Static
    {
        public const string Path = "IapShop";

        /// <summary>From the top of the shop to its end.</summary>
        public List<IapShopItemPrototype> Items = [];
    }
}
