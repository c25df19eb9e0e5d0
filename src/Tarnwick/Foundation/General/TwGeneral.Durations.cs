using System.Globalization;
using System.Text;

namespace Tarnwick.Foundation.General;

public static partial class TwGeneral
{
    private const double TicksPerDay = TimeSpan.TicksPerDay;

    /// <summary>
    /// Formats a duration in two units for developers: "0.75 hours (45.00 minutes)". A tick is 100 nanoseconds. Amounts below 0.01, even
    /// negative ones, are shown as 0.01.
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

    public static string SecondsToReadableString(float seconds) => TicksToReadableString(seconds * TimeSpan.TicksPerSecond);

    public static string SecondsToReadableString(long seconds) => TicksToReadableString(seconds * TimeSpan.TicksPerSecond);

    /// <summary>Formats a duration in at most two whole units: "3d, 4h". A negative duration gives an empty text.</summary>
    public static string ToShortDisplayString(TimeSpan span)
    {
        if (span == TimeSpan.MaxValue)
            return "infinite";
        if (span == TimeSpan.Zero)
            return "zero";
        const double year = 365.25;
        return span switch
        {
            { TotalDays: > year } => Units(span.TotalDays / year, "y", Math.Floor(span.TotalDays % year), span.TotalDays, "d"),
            { TotalDays: >= 1 } => Units(span.TotalDays, "d", span.Hours, span.TotalHours, "h"),
            { TotalHours: >= 1 } => Units(span.TotalHours, "h", span.Minutes, span.TotalMinutes, "m"),
            { TotalMinutes: >= 1 } => Units(span.TotalMinutes, "m", span.Seconds, span.TotalSeconds, "s"),
            { TotalSeconds: >= 1 } => Units(span.TotalSeconds, "s", span.Milliseconds, span.TotalMilliseconds, "ms"),
            _ => Units(span.TotalMilliseconds, "ms", 0, span.Ticks, "ticks"),
        };

        static string Units(double large, string largeUnit, double small, double smallTotal, string smallUnit) =>
            AppendIfNonZero(AppendIfNonZero(new(), large, large, largeUnit), small, smallTotal, smallUnit, last: true).ToString();
    }

    /// <summary>
    /// Adds a unit of a duration to the text, unless it is 0. The first unit uses the total value, which includes larger units.
    /// </summary>
    /// <param name="last">Has no effect, since the separator is written before a unit, not after it.</param>
    public static StringBuilder AppendIfNonZero(StringBuilder sb, double value, double totalValue, string suffix, bool last = false)
    {
        var number = sb.Length == 0 ? Math.Floor(totalValue) : value;
        return number > 0 ? sb.Append(sb.Length > 0 ? ", " : "").Append(number).Append(suffix) : sb;
    }
}
