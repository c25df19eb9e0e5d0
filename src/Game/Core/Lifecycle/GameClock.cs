namespace Tovlin.Core.Lifecycle;

/// <summary>
/// Measures every wait of the game. It advances with the device's clock, whether the game runs or not, but never goes back, and it knows no
/// time zones. So neither a journey nor a wrong clock makes a wait longer. Midnights, what begins anew with them and the light use the
/// player's local time instead, <see cref="Time.LocalNow"/>.
/// </summary>
public sealed class GameClock
{
    /// <summary>If the device's clock is further behind than this, the device has lost the date, as after an empty battery.</summary>
    private static readonly TimeSpan LongestSlip = TimeSpan.FromDays(7);

    /// <summary>A longer absence isn't believed: the player has set the date by hand, and it may be wrong, too.</summary>
    private static readonly TimeSpan LongestAbsence = TimeSpan.FromDays(365);

    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    private Reading _last = Begin();

    /// <summary>The time for waits that are saved in local time. Its time zone is that in which this clock first ran.</summary>
    public static DateTime Now => Local(Own.Read());

    /// <summary>The time for waits that are saved in universal time.</summary>
    public static DateTime UtcNow => Own.Read().Utc;

    private static GameClock Own => World.Current.Slot<GameClock>();

    /// <summary>The present reading, which is saved beside the life.</summary>
    internal static Reading Save() => Own.Read();

    /// <summary>Continues from the reading that was saved with a life.</summary>
    /// <param name="saved">Null if the life is older than this clock, or if the entry can't be read.</param>
    /// <param name="lastPlayed">The last moment at which that life was played. It can't be earlier now.</param>
    internal static void Load(Reading? saved, DateTime lastPlayed)
    {
        var clock = Own;
        clock._last = saved is { } known && IsSound(known) ? known : Begin();
        var now = clock.Read();
        if (lastPlayed <= Local(now) || !IsPossible(lastPlayed))
            return;

        // If the life is less than a day ahead, an older build has saved it in a time zone further east. The clock takes over that zone.
        var zone = lastPlayed - now.Utc;
        clock._last = zone <= Day ? now with { Zone = zone } : now with { Utc = lastPlayed - now.Zone };
    }

    private static Reading Begin() => new(Time.UtcNow, Time.UtcNow, Time.LocalNow - Time.UtcNow);

    private static DateTime Local(Reading reading) => DateTime.SpecifyKind(reading.Utc + reading.Zone, DateTimeKind.Unspecified);

    private static bool IsSound(Reading saved) =>
        IsPossible(saved.Device) && IsPossible(saved.Utc) && saved.Utc >= saved.Device && saved.Zone.Duration() <= Day;

    /// <summary>Whether the calendar has room before and after the moment, so that spans can be added to it.</summary>
    private static bool IsPossible(DateTime moment) => moment.Year is > 1 and < 9000;

    private Reading Read()
    {
        var (utc, device, zone) = _last;
        var now = Time.UtcNow;
        if (now == device)
            return _last;

        // When the device gets its date back, its clock jumps ahead. That jump is no time that has passed.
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
