using System.Globalization;

namespace Tovlin.Monetization.Shops;

/// <summary>
/// The money for the game's own store, counted in shells. The player has some at first and gets one more each day. It is kept outside the
/// save, so that a new life or a lost save doesn't refill it. Developers have as much as they want.
/// </summary>
internal static class LocalPurse
{
    public const int DailyMoney = 1;

    private const string Key = "local_store_shells";

    /// <summary>Older versions counted in cents, which are converted into shells.</summary>
    private const string CentsKey = "local_store_purse";
    private const int CentsInShell = 50;

    // The first money is enough for a product at 4 shells and also for the time control. The limit is the highest price, so that the
    // player can save up for every product.
    private const int FirstMoney = 6;
    private const int Limit = 16;

    public static bool IsBottomless => World.Current.Device.IsDevelopment;

    public static int Money
    {
        get
        {
            var (left, day) = Saved ?? (FirstMoney, Today);
            return (int)Math.Min(Limit, left + (long)DailyMoney * Math.Max(0, Today - day));
        }
    }

    private static int Today => (int)(GameClock.UtcNow - DateTime.UnixEpoch).TotalDays;

    /// <summary>The money after the last change, and the day of that change.</summary>
    private static (int Left, int Day)? Saved
    {
        get => Read(Key, Limit) ?? (Read(CentsKey, Limit * CentsInShell) is { } old ? (old.Left / CentsInShell, old.Day) : null);
        set => World.Current.Preferences.SetText(Key, FormattableString.Invariant($"{value!.Value.Left} {value.Value.Day}"));
    }

    /// <summary>
    /// Starts the daily income at the first visit of the store, whether or not the player buys something. If the clock was reset and is
    /// behind the saved day, the income continues from today.
    /// </summary>
    public static void Open() => Saved = Saved is { } purse ? (purse.Left, Math.Min(purse.Day, Today)) : (FirstMoney, Today);

    /// <summary>How many days the player must wait until he has enough money; 0 if he has enough.</summary>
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
