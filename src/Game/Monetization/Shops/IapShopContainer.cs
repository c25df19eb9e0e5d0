namespace Tovlin.Monetization.Shops;

public static class IapShopContainer
{
    public static async Task Load(Static to, Func<string, IPrototypeFileProvider> from) =>
        to.Items = await from.List<IapShopItemPrototype>(Static.Path);

    public sealed class Static
    {
        public const string Path = "IapShop";

        /// <summary>The rows of the shop, from top to bottom.</summary>
        public List<IapShopItemPrototype> Items = [];
    }
}
