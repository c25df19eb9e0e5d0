namespace Tovlin.Monetization.Shops;

/// <summary>The products that the game's own store has sold. They are kept outside the save, so that they survive its loss.</summary>
internal static class LocalReceipts
{
    private const string Key = "local_store_receipts";
    private const string OwedKey = "local_store_owed";

    public static string[] Products => Read(Key);

    /// <summary>Products that the player has paid for but not received, because the hero's life had ended.</summary>
    public static string[] Owed => Read(OwedKey);

    public static void Add(string productId) => Write(Key, Products.Union([productId]));

    public static void Owe(string productId) => Write(OwedKey, Owed.Append(productId));

    public static void ForgetOwed() => World.Current.Preferences.Delete(OwedKey);

    private static string[] Read(string key) => World.Current.Preferences.GetText(key).Split('\n', StringSplitOptions.RemoveEmptyEntries);

    private static void Write(string key, IEnumerable<string> products) =>
        World.Current.Preferences.SetText(key, string.Join('\n', products));
}
