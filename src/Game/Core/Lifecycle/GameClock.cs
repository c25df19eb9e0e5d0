namespace Tovlin.Core.Lifecycle;

/// <summary>
/// What every wait of the game is measured by. It goes on by what the device's clock gains, whether the game runs or not, but never goes
/// back, and it knows no time zones: neither a journey nor a wrong clock makes a wait longer. Midnights, what begins anew with them and
/// the light follow the player's own time instead, <see cref="Time.LocalNow"/>.
/// </summary>
public sealed class GameClock
{
    /// <summary>A device that is further behind has lost the date, as after an empty battery.</summary>
    private static readonly TimeSpan LongestSlip = TimeSpan.FromDays(7);

    /// <summary>Nobody stays away for longer. Who seems to has set the date by hand, and perhaps not to today's.</summary>
    private static readonly TimeSpan LongestAbsence = TimeSpan.FromDays(365);

    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    private Reading _last = Begin();

    /// <summary>Waits are saved in the player's time at the place where this clock first ran, so it is his time there.</summary>
    public static DateTime Now => Local(Own.Read());

    /// <summary>For waits that are saved in universal time.</summary>
    public static DateTime UtcNow => Own.Read().Utc;

    private static GameClock Own => World.Current.Slot<GameClock>();

    /// <summary>How it stands, to be kept beside the life.</summary>
    internal static Reading Save() => Own.Read();

    /// <summary>Goes on from where a saved life has left it.</summary>
    /// <param name="saved">None for a life that is older than this clock, or when the entry can't be read.</param>
    /// <param name="lastPlayed">The last moment of that life. It can't be earlier now.</param>
    internal static void Load(Reading? saved, DateTime lastPlayed)
    {
        var clock = Own;
        clock._last = saved is { } known && IsSound(known) ? known : Begin();
        var now = clock.Read();
        if (lastPlayed <= Local(now) || !IsPossible(lastPlayed))
            return;

        // Less than a day is a journey to the west that an older build has made.
        var zone = lastPlayed - now.Utc;
        clock._last = zone <= Day ? now with { Zone = zone } : now with { Utc = lastPlayed - now.Zone };
    }

    private static Reading Begin() => new(Time.UtcNow, Time.UtcNow, Time.LocalNow - Time.UtcNow);

    private static DateTime Local(Reading reading) => DateTime.SpecifyKind(reading.Utc + reading.Zone, DateTimeKind.Unspecified);

    private static bool IsSound(Reading saved) =>
        IsPossible(saved.Device) && IsPossible(saved.Utc) && saved.Utc >= saved.Device && saved.Zone.Duration() <= Day;

    /// <summary>There is room before and after it for whatever is added to it.</summary>
    private static bool IsPossible(DateTime moment) => moment.Year is > 1 and < 9000;

    private Reading Read()
    {
        var (utc, device, zone) = _last;
        var now = Time.UtcNow;
        if (now == device)
            return _last;

        // What a device wins when it finds its date again is no time that has passed.
        if (utc - device > LongestSlip && (now > utc - Day || now - device > LongestAbsence))
            utc = now > utc ? now : utc;
        else if (now > device)
            utc += now - device;
        return _last = new(utc, now, zone);
    }

    /// <param name="Utc">What this clock shows, in universal time.</param>
    /// <param name="Device">What the device showed at that moment.</param>
    /// <param name="Zone">How far the saved waits are ahead of universal time.</param>
    internal sealed record Reading(DateTime Utc, DateTime Device, TimeSpan Zone);
}
