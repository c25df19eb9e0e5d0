using System.Globalization;

namespace Tovlin.Foundation.General;

public static partial class TwGeneral
{
    private const double TicksPerDay = TimeSpan.TicksPerDay;

    /// <summary>
    /// A duration in two neighbouring units, as developers read it: "0.75 hours (45.00 minutes)". Ticks are of 100 nanoseconds;
    /// nothing shows as less than 0.01, so use it for what has taken time.
    /// </summary>
    public static string TicksToReadableString(double totalTicks)
    {
        return Math.Abs(totalTicks) switch
        {
            < TimeSpan.TicksPerMillisecond => F("{1} ms ({0} ticks)", Decimals(totalTicks), In(TimeSpan.TicksPerMillisecond)),
            < TimeSpan.TicksPerSecond => F("{1} s ({0} miliseconds)", In(TimeSpan.TicksPerMillisecond), In(TimeSpan.TicksPerSecond)),
            < TimeSpan.TicksPerMinute => F("{1} min ({0} seconds)", In(TimeSpan.TicksPerSecond), In(TimeSpan.TicksPerMinute)),
            < TimeSpan.TicksPerHour => F("{1} hours ({0} minutes)", In(TimeSpan.TicksPerMinute), In(TimeSpan.TicksPerHour)),
            _ => F("{1} days ({0} hours)", In(TimeSpan.TicksPerHour), In(TicksPerDay)),
        };

        string In(double unit) => Decimals(Math.Max(totalTicks / unit, 0.01));

        static string Decimals(double number) => number.ToString("0.00", CultureInfo.CurrentCulture);
    }

    public static string SecondsToReadableString(double seconds) => TicksToReadableString(seconds * TimeSpan.TicksPerSecond);

    /// <summary>A time span in whole units, two at most: "3d, 4h". A negative one gives an empty text.</summary>
    public static string ToShortDisplayString(TimeSpan span)
    {
        if (span == TimeSpan.MaxValue)
            return "infinite";
        const double year = 365.25;
        return span switch
        {
            { Ticks: 0 } => "zero",
            { TotalDays: > year } => Units(span.TotalDays / year, "y", (int)(span.TotalDays % year), "d"),
            { TotalDays: >= 1 } => Units(span.TotalDays, "d", span.Hours, "h"),
            { TotalHours: >= 1 } => Units(span.TotalHours, "h", span.Minutes, "m"),
            { TotalMinutes: >= 1 } => Units(span.TotalMinutes, "m", span.Seconds, "s"),
            { TotalSeconds: >= 1 } => Units(span.TotalSeconds, "s", span.Milliseconds, "ms"),
            { TotalMilliseconds: >= 1 } => Units(span.TotalMilliseconds, "ms", 0, ""),
            { Ticks: > 0 } => $"{span.Ticks}ticks",
            _ => "",
        };

        static string Units(double large, string largeUnit, int small, string smallUnit) =>
            $"{(int)large}{largeUnit}" + (small > 0 ? $", {small}{smallUnit}" : "");
    }
}
