using System.Globalization;
using System.Text.RegularExpressions;

namespace Tovlin.Core.Localization;

/// <summary>
/// The one form of each kind of number. A text with numbers is put together in a hundred places, from tables and by translators, so
/// every label passes here before it is drawn:
/// <list type="bullet">
/// <item>a sum of money or a count: 950, 1.4k, 3.2m; with its sign, +1.4k; with its picture before the sign</item>
/// <item>what comes each month: +63/month</item>
/// <item>a share: 7%</item>
/// <item>how many of how many: 3/8; how many times: ×3</item>
/// <item>a price of the shop: 3.99 USD</item>
/// <item>time that runs: 04:11, 17:04:11; how long something takes: 14 s, 1 h 30 m</item>
/// </list>
/// </summary>
public static partial class HouseStyle
{
    /// <summary>A label of this kind tells how long something takes. Nothing runs there.</summary>
    public const string Duration = "duration";

    /// <summary>Time that runs, in a place with room for two numbers only. These are hours and minutes, and the hours are told.</summary>
    public const string Hours = "hours";

    /// <summary>The same with days and hours, and the days are told.</summary>
    public const string Days = "days";

    /// <summary>Income of one collection, which some businesses bring twice a month.</summary>
    public const string EachTime = "each-time";

    /// <summary>What stands in a tag is left alone: numbers mean something else there.</summary>
    private const string OutsideTags = "(?![^<]*>)";

    /// <param name="text">As the game has put it together, with tags.</param>
    /// <param name="kind">One of the constants above, or nothing.</param>
    public static string Write(string text, string kind)
    {
        if (kind == EachTime)
            text = text.Replace(Text("label_text_per_month"), Text("ui.business.each_time"), StringComparison.Ordinal);
        if (text.Contains(" : ") && !Words.IsFrench)
            text = text.Replace(" : ", ": ");
        if (!text.AsSpan().ContainsAnyInRange('0', '9'))
            return text;

        text = PictureDigits().Replace(text, match => PictureDigit().Replace(match.Value, digit => DigitOf(digit.Groups[1].Value)));
        text = Grouped().Replace(text, match => Short(string.Concat(match.Value.Where(char.IsAsciiDigit))));
        text = Long().Replace(text, match => Short(match.Value));
        text = CapitalUnit().Replace(text, match => match.Value.ToLowerInvariant());
        text = SignBeforePicture().Replace(text, "${between}${picture}${tags}${sign}");
        text = Gap().Replace(text, "");
        text = Slash().Replace(text, "/");
        text = Times().Replace(CountOfPacks().Replace(text, ""), "×");
        text = PriceBehindCurrency().Replace(text, "$2 $1");
        var isStill = kind is Duration or Hours or Days;
        text = Clock().Replace(
            text, match => isStill || TellsHowLong(text, match) ? InUnits(match.Value.Split(':'), kind) : match.Value);
        return NoHours().Replace(text, "");
    }

    /// <summary>"For an hour", as rewards say it wherever they are shown.</summary>
    private static bool TellsHowLong(string text, Match clock) =>
        Text("timer.on").Split("{0}") is [var before, var after]
            && text.AsSpan(0, clock.Index).EndsWith(before) && text.AsSpan(clock.Index + clock.Length).StartsWith(after);

    /// <summary>For a label that has room for two numbers only.</summary>
    public static string KindOf(TimeSpan left) => left switch
    {
        { TotalHours: < 1 } => "",
        { TotalDays: < 1 } => Hours,
        _ => Days,
    };

    private static string Short(string digits) => double.Parse(digits, CultureInfo.InvariantCulture).ToReadableString();

    private static string DigitOf(string picture) => picture == "10" ? "." : picture;

    private static string InUnits(string[] fields, string kind)
    {
        string[] units = [DateTimeUtils.Day, DateTimeUtils.Hour, DateTimeUtils.Minute, DateTimeUtils.Second];
        var first = kind switch
        {
            Days => 0,
            Hours => 1,
            _ => units.Length - fields.Length,
        };
        var parts = fields.Select((field, i) => (Count: int.Parse(field, CultureInfo.InvariantCulture), Unit: units[first + i]))
            .Where(part => part.Count > 0)
            .Take(kind is Hours or Days ? 1 : 2)
            .Select(part => $"{part.Count} {part.Unit}");
        return string.Join(' ', parts.DefaultIfEmpty($"0 {units[first + fields.Length - 1]}"));
    }

    [GeneratedRegex("(?:<sprite=[0-9]+>[ ,.'’\u00a0\u202f]?)+")]
    private static partial Regex PictureDigits();

    [GeneratedRegex("<sprite=([0-9]+)>")]
    private static partial Regex PictureDigit();

    [GeneratedRegex("(?<![0-9.,:])[1-9][0-9]{0,2}([ ,.'’\u00a0\u202f])[0-9]{3}(?:\\1[0-9]{3})*(?![0-9:]|[.,][0-9])" + OutsideTags)]
    private static partial Regex Grouped();

    /// <summary>Four digits may also be a year, unless a sign or a picture stands before them.</summary>
    [GeneratedRegex("(?<![0-9.,:])(?:[0-9]{5,}|(?<=[-+$]|<sprite[^<>]*> ?)[0-9]{4})(?![0-9.,:])" + OutsideTags)]
    private static partial Regex Long();

    [GeneratedRegex(@"(?<=[0-9])[KMBTQ](?![\p{L}0-9])" + OutsideTags)]
    private static partial Regex CapitalUnit();

    [GeneratedRegex("(?<sign>[-+])(?<between>(?:<(?!sprite)[^<>]*>)*) ?(?<picture><sprite[^<>]*>) ?(?<tags>(?:<[^<>]*>)*)(?=[0-9])")]
    private static partial Regex SignBeforePicture();

    /// <summary>Between a sign and its number, a picture and its number, a number and its per cent.</summary>
    [GeneratedRegex("(?<=(?:^|[>\n])[-+]) +(?=[0-9])|(?<=<sprite[^<>]*>(?:<[^<>]*>)*) +(?=(?:<[^<>]*>)*[-+]?[0-9])|(?<=[0-9]) +(?=%)")]
    private static partial Regex Gap();

    [GeneratedRegex(@"(?<=[0-9][a-z]?(?:<[^<>]*>)*) ?/ ?(?=(?:<[^<>]*>)*\p{L})|(?<=[0-9][a-z]?) ?[/\\] ?(?=[0-9])")]
    private static partial Regex Slash();

    /// <summary>Alone beside its picture it is a count like all others.</summary>
    [GeneratedRegex("^X(?=[0-9]+$)")]
    private static partial Regex CountOfPacks();

    [GeneratedRegex(@"(?<![\p{L}0-9])[xX](?=(?:<[^<>]*>)*[0-9])" + OutsideTags)]
    private static partial Regex Times();

    [GeneratedRegex(@"(?<!\p{L})([A-Z]{3}) ([0-9]+\.[0-9]{2})(?![0-9])")]
    private static partial Regex PriceBehindCurrency();

    [GeneratedRegex("[0-9]+:[0-9]{2}(?::[0-9]{2})?")]
    private static partial Regex Clock();

    [GeneratedRegex("(?<![0-9:])00:(?=[0-9]{2}:[0-9]{2})")]
    private static partial Regex NoHours();
}
