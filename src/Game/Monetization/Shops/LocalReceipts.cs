namespace Tovlin.Monetization.Shops;

/// <summary>What the store of this machine has sold. It is kept beside the saved life, so it outlasts a save that is lost.</summary>
internal static class LocalReceipts
{
    private const string Key = "local_store_receipts";

    public static string[] Products => World.Current.Preferences.GetText(Key).Split('\n', StringSplitOptions.RemoveEmptyEntries);

    public static void Add(string productId) => World.Current.Preferences.SetText(Key, string.Join('\n', Products.Union([productId])));
}
