using System.Globalization;

namespace Tovlin.Monetization.Shops;

/// <summary>
/// The pocket money that the store of this machine takes: enough for one good thing at first, and a little more each day. It lies
/// beside the receipts, so neither a new life nor a lost save fills it again. For developers it never runs dry.
/// </summary>
internal static class LocalPurse
{
    private const string Key = "local_store_purse";

    // In cents: sums of prices stay exact. The limit is above the dearest product, so all of them can be saved for.
    private const int First = 300;
    private const int Daily = 50;
    private const int Limit = 800;

    public static bool IsBottomless => World.Current.Device.IsDevelopment;

    public static float DailyMoney => Daily / 100f;

    public static float Money => Cents / 100f;

    private static int Today => (int)(GameClock.UtcNow - DateTime.UnixEpoch).TotalDays;

    private static int Cents
    {
        get
        {
            var (left, day) = Saved ?? (First, Today);
            return (int)Math.Min(Limit, left + (long)Daily * Math.Max(0, Today - day));
        }
    }

    /// <summary>What was left, and on which day.</summary>
    private static (int Left, int Day)? Saved
    {
        get
        {
            var parts = World.Current.Preferences.GetText(Key).Split(' ');
            return parts.Length == 2 && int.TryParse(parts[0], CultureInfo.InvariantCulture, out var left) && left is >= 0 and <= Limit
                && int.TryParse(parts[1], CultureInfo.InvariantCulture, out var day) ? (left, day) : null;
        }
        set => World.Current.Preferences.SetText(Key, FormattableString.Invariant($"{value!.Value.Left} {value.Value.Day}"));
    }

    /// <summary>
    /// From the first visit on it grows, whether or not anything is bought. A clock that has begun anew, with all lives lost, may be
    /// behind the last day; it grows from today then.
    /// </summary>
    public static void Open() => Saved = Saved is { } purse ? (purse.Left, Math.Min(purse.Day, Today)) : (First, Today);

    /// <summary>How many days it takes until there is enough; 0 when there is.</summary>
    public static int DaysUntil(float price) => IsBottomless ? 0 : Math.Max(0, (CentsOf(price) - Cents + Daily - 1) / Daily);

    public static void Pay(float price)
    {
        if (!IsBottomless)
            Saved = (Math.Max(0, Cents - CentsOf(price)), Today);
    }

    private static int CentsOf(float price) => (int)Math.Round(price * 100);
}
