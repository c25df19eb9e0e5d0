using System.Diagnostics;
using System.Globalization;

namespace Tovlin.Core.Utils;

/// <summary>Writes countdowns, and converts and compares dates.</summary>
public static class DateTimeUtils
{
    public static string Second => Unit("timer.s");

    public static string Minute => Unit("timer.m");

    public static string Hour => Unit("timer.h");

    public static string Day => Unit("timer.d");

    /// <summary>Forgets the names of the units, because the language changes.</summary>
    public static void Clear() => World.Current.Slot<UnitTexts>().Clear();

    /// <summary>Hours, minutes and seconds: "01:02:03".</summary>
    public static string ToTimer(this TimeSpan timeSpan) =>
        timeSpan <= TimeSpan.Zero ? "00:00" : $"{(long)timeSpan.TotalHours:00}:{timeSpan.Minutes:00}:{timeSpan.Seconds:00}";

    /// <summary>Minutes and seconds, and hours when there are any.</summary>
    public static string ToShortTimer(this TimeSpan timeSpan) =>
        timeSpan < TimeSpan.FromHours(1) ? timeSpan.ToTimerWithoutSymbol() : timeSpan.ToTimer();

    /// <summary>The two largest units of days, hours, minutes and seconds, so "03:04" can stand for different units.</summary>
    public static string ToTimerWithoutSymbol(this TimeSpan span) => span switch
    {
        { Ticks: < 0 } => "00:00",
        { TotalHours: < 1 } => $"{span.Minutes:00}:{span.Seconds:00}",
        { TotalDays: < 1 } => $"{span.Hours:00}:{span.Minutes:00}",
        _ => $"{span.Days:00}:{span.Hours:00}",
    };

    public static float ToSeconds(this Stopwatch stopwatch) => stopwatch.ElapsedMilliseconds / 1000f;

    /// <summary>Whole seconds since 1970, without a change of time zone: local and universal times must not be mixed.</summary>
    public static long GetUnixTime(this DateTime dt) => (dt - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;

    /// <summary>The player's local time at this moment.</summary>
    public static DateTime UnixTimeStampToDateTime(double unixTimeStamp)
    {
        var local = TimeZoneInfo.ConvertTimeFromUtc(DateTime.UnixEpoch.AddSeconds(unixTimeStamp), World.Current.Clock.Device.Zone);
        return DateTime.SpecifyKind(local, DateTimeKind.Local);
    }

    public static string FormatSplash(this DateTime date) => date.ToString("MM/dd/yyyy", CultureInfo.CurrentCulture);

    /// <summary>Calendar months between two dates, whichever comes first; days don't count.</summary>
    public static int MonthDifference(this DateTime lValue, DateTime rValue) =>
        Math.Abs((lValue.Year - rValue.Year) * 12 + lValue.Month - rValue.Month);

    /// <summary>
    /// The brightness of a countdown: steady until <paramref name="flickerStart"/> seconds are left, then blinking faster and faster, and
    /// half as bright at the end.
    /// </summary>
    public static float GetFlickerForTimer(float timeLeft, float flickerStart)
    {
        const float calmBelow = 0.07f;
        if (timeLeft > flickerStart)
            return 1;
        var left = timeLeft / flickerStart;
        if (!(left > 0.001f))
            return 0.5f;

        var wave = left > 0.2f ? (MathF.Sin(50 / left) + 1) * 0.5f : Time.Frame % 2;
        var light = left + (1 - left) * wave;
        var calm = Math.Max(0, (calmBelow - left) / calmBelow);
        return 0.5f * calm + (1 - calm) * light;
    }

    private static string Unit(string key)
    {
        var known = World.Current.Slot<UnitTexts>();
        return known.GetValueOrDefault(key) is { Length: > 0 } text ? text : known[key] = LocalizationUtils.GetLocalizedString(key);
    }

    private sealed class UnitTexts : Dictionary<string, string>;
}
