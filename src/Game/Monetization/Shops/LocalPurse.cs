using System.Globalization;

namespace Tovlin.Monetization.Shops;

/// <summary>
/// The pocket money that the store of this machine takes, in shells: enough for one good thing at first, and one more each day. It lies
/// beside the receipts, so neither a new life nor a lost save fills it again. For developers it never runs dry.
/// </summary>
internal static class LocalPurse
{
    public const int DailyMoney = 1;

    private const string Key = "local_store_shells";

    /// <summary>An older purse held cents, and so many of them have become a shell.</summary>
    private const string CentsKey = "local_store_purse";
    private const int CentsInShell = 50;

    // So the pause can be had after one good thing, too. The limit is the price of the dearest product: all of them can be saved for.
    private const int First = 6;
    private const int Limit = 16;

    public static bool IsBottomless => World.Current.Device.IsDevelopment;

    public static int Money
    {
        get
        {
            var (left, day) = Saved ?? (First, Today);
            return (int)Math.Min(Limit, left + (long)DailyMoney * Math.Max(0, Today - day));
        }
    }

    private static int Today => (int)(GameClock.UtcNow - DateTime.UnixEpoch).TotalDays;

    /// <summary>What was left, and on which day.</summary>
    private static (int Left, int Day)? Saved
    {
        get => Read(Key, Limit) ?? (Read(CentsKey, Limit * CentsInShell) is { } old ? (old.Left / CentsInShell, old.Day) : null);
        set => World.Current.Preferences.SetText(Key, FormattableString.Invariant($"{value!.Value.Left} {value.Value.Day}"));
    }

    /// <summary>
    /// From the first visit on it grows, whether or not anything is bought. A clock that has begun anew, with all lives lost, may be
    /// behind the last day; it grows from today then.
    /// </summary>
    public static void Open() => Saved = Saved is { } purse ? (purse.Left, Math.Min(purse.Day, Today)) : (First, Today);

    /// <summary>How many days it takes until there is enough; 0 when there is.</summary>
    public static int DaysUntil(float price) => IsBottomless ? 0 : Math.Max(0, ((int)MathF.Ceiling(price) - Money) / DailyMoney);

    public static void Pay(float price)
    {
        if (!IsBottomless)
            Saved = (Math.Max(0, Money - (int)MathF.Ceiling(price)), Today);
    }

    private static (int Left, int Day)? Read(string key, int limit)
    {
        var parts = World.Current.Preferences.GetText(key).Split(' ');
        return parts.Length == 2 && int.TryParse(parts[0], CultureInfo.InvariantCulture, out var left) && left >= 0 && left <= limit
            && int.TryParse(parts[1], CultureInfo.InvariantCulture, out var day) ? (left, day) : null;
    }
}
