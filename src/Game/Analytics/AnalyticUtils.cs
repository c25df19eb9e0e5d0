/*
 * Turns durations and positions into fixed texts, so that reports can group them; both lookups
 * have a fallback for values outside their tables.
 */
using System.Globalization;

namespace Tovlin.Analytics;

/// <summary>Texts for values that are reported in groups.</summary>
public static class AnalyticUtils
{
    /// <summary>
    /// Must stay in rising order, because the first match wins. The limits are exclusive: 59
    /// seconds give "0-60 sec", 60 give "1-5 min".
    /// </summary>
    private static readonly (int BelowSeconds, string Mark)[] Marks =
    [
        (60, "0-60 sec"), (300, "1-5 min"), (1800, "5-30 min"), (3600, "30-60 min"), (7200, "1-2 h"), (18000, "2-5 h"),
        (36000, "5-10 h"), (57600, "10-16 h"), (86400, "16-24 h"), (129600, "24-36 h"), (172800, "36-48 h"), (259200, "48-72 h"),
        (345600, "72-96 h"), (518400, "4-6 d"), (950400, "7-11 d"),
    ];

    private static readonly string[] Ordinals =
        ["First", "Second", "Third", "Fourth", "Fifth", "Sixth", "Seventh", "Eighth", "Ninth", "Tenth"];

    /// <summary>
    /// Negative seconds count as 0, and the upper limit keeps FromSeconds from overflowing.
    /// </summary>
    public static string ToTextMark(long seconds) => ToTextMark(TimeSpan.FromSeconds(Math.Clamp(seconds, 0, int.MaxValue)));

    /// <summary>
    /// Without a match, Find returns a default pair whose Mark is null. This happens from 950400
    /// seconds on and for negative durations.
    /// </summary>
    public static string ToTextMark(TimeSpan duration) =>
        Array.Find(Marks, mark => duration >= TimeSpan.Zero && duration.TotalSeconds < mark.BelowSeconds).Mark ?? "> 1 w";

    /// <summary>
    /// 3 gives "Third"; 0 and 11 stay "0" and "11".
    /// </summary>
    public static string ToOrdinalNumber(int number) =>
        number >= 1 && number <= Ordinals.Length ? Ordinals[number - 1] : number.ToString(CultureInfo.InvariantCulture);
}
