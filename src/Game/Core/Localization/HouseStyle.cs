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
/// <item>a price of the shop: a shell and 6, or 3.99 USD where real money is taken</item>
/// <item>time that runs: 04:11, 17:04:11; how long something takes: 14 s, 1 h 30 min</item>
/// </list>
/// In any text only gaps and signs are set anew. Digits change only where they are known to be a sum or a time: behind the picture of
/// money, and on labels whose template names their kind.
/// </summary>
public static partial class HouseStyle
{
    /// <summary>How much there is of something, or how long it takes. It may come with all its digits, or as a clock that stands.</summary>
    public const string Amount = "amount";

    /// <summary>Time that runs, in a place with room for two numbers only. These are hours and minutes, and the hours are told.</summary>
    public const string Hours = "hours";

    /// <summary>The same with days and hours, and the days are told.</summary>
    public const string Days = "days";

    /// <summary>Income of one collection, which some businesses bring twice a month.</summary>
    public const string EachTime = "each-time";

    /// <summary>What a course costs: so much each month, for so many months. It may come as "10 /month x4".</summary>
    public const string Course = "course";

    /// <summary>Its stars are those of a business. Only goals bring real ones, so all others have a picture of their own.</summary>
    public const string Medals = "medal";

    /// <summary>Its stars are dishes beside the present food.</summary>
    public const string Dishes = "dish";

    /// <summary>Its stars are keys for guests at home.</summary>
    public const string Keys = "key";

    /// <summary>A target that has been reached. The counter may run on behind it: "5/3".</summary>
    public const string Reached = "reached";

    /// <summary>Coins that are still being gathered. There are no pieces of them, and half of one isn't one yet.</summary>
    public const string Coins = "coins";

    private const string Tags = "(?:<[^<>]*>)*";
    private const string Picture = "<sprite[^<>]*>";
    private const string Shell = $"<sprite name={TextSpriteNames.Shell}>";
    private const string Star = $"<sprite name={TextSpriteNames.Star}>";

    /// <summary>In tags numbers mean something else.</summary>
    private const string OutsideTags = "(?![^<]*>)";

    /// <param name="text">As the game has put it together, with tags.</param>
    /// <param name="kind">One of the constants above, or nothing.</param>
    public static string Write(string text, string kind)
    {
        if (!Words.IsFrench)
            text = text.Replace(" : ", ": ");
        if (kind is Medals or Dishes or Keys)
            text = text.Replace(Star, kind.SpriteTag(), StringComparison.Ordinal);
        if (!text.AsSpan().ContainsAnyInRange('0', '9'))
            return text;

        if (kind == EachTime)
            text = text.Replace(Text("label_text_per_month"), Text("ui.business.each_time"), StringComparison.Ordinal);
        if (kind == Course)
            text = Months().Replace(Unsigned().Replace(text, "-"), months => HowLong(int.Parse(months.ValueSpan[1..])));
        if (kind == Reached)
            text = BeforeTarget().Replace(text, "$1/$1");
        if (kind == Coins)
            text = PartOfCoin().Replace(text, "");
        if (kind == Amount)
            text = AnySum().Replace(Digits().Replace(text, "$1"), Short);
        if (kind is Amount or Hours or Days)
            text = Clock().Replace(text, clock => InUnits(clock.Value.Split(':'), kind));
        text = SumOfMoney().Replace(text, Short);
        text = PriceInShells().Replace(text, price => $"{Shell}{WholeOf(price.Groups["sum"].Value)}");
        text = SignBeforePicture().Replace(text, "$2$3$4$1");
        text = Needless().Replace(text, "");
        text = Slash().Replace(text, "/");
        text = Times().Replace(text, "×");
        return CurrencyBeforePrice().Replace(text, "$2 $1");
    }

    /// <summary>For a label that has room for two numbers only.</summary>
    public static string KindOf(TimeSpan left) => left switch
    {
        { TotalHours: < 1 } => "",
        { TotalDays: < 1 } => Hours,
        _ => Days,
    };

    /// <summary>A course ends with a month, and the last one may be nearly over.</summary>
    private static string HowLong(int months) =>
        months == 1 ? Text("ui.course.last_month") : Text("ui.course.months", months);

    private static string Short(Match sum) => char.IsAsciiLetterUpper(sum.Value[0])
        ? sum.Value.ToLowerInvariant()
        : double.Parse(string.Concat(sum.Value.Where(char.IsAsciiDigit)), CultureInfo.InvariantCulture).ToReadableString();

    /// <summary>Nobody breaks a shell in pieces. What a discount is counted from may have some.</summary>
    private static double WholeOf(string price) => Math.Round(double.Parse(price.Replace(',', '.'), CultureInfo.InvariantCulture));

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

    /// <summary>Digits that come as pictures, and a count of packs, which beside its picture is one like all others: X1.</summary>
    [GeneratedRegex("<sprite=([0-9])>|^X(?=[0-9]+$)")]
    private static partial Regex Digits();

    /// <summary>Four digits and more, as any country groups them; or the unit of a sum that is short already.</summary>
    [GeneratedRegex("(?:[0-9]{1,3}(?:[ ,.'’\u00a0\u202f][0-9]{3})+|[0-9]{4,}|(?<=[0-9])[KMBTQ](?![A-Za-z]))" + OutsideTags)]
    private static partial Regex AnySum();

    [GeneratedRegex("(?<=<sprite name=\"?Money\"?> ?[-+]?)(?:[0-9]{1,3}(?: [0-9]{3})+|[0-9]{4,})(?![0-9])")]
    private static partial Regex SumOfMoney();

    /// <summary>The price may stand on either side.</summary>
    [GeneratedRegex($"(?<sum>[0-9]+[.,][0-9]{{2}}) {Shell}|{Shell} (?<sum>[0-9]+[.,][0-9]{{2}})")]
    private static partial Regex PriceInShells();

    /// <summary>The place of the sign in a text that begins with a sum.</summary>
    [GeneratedRegex($"(?<=^{Tags} ?{Tags})(?=[0-9])")]
    private static partial Regex Unsigned();

    [GeneratedRegex("x[0-9]+$")]
    private static partial Regex Months();

    [GeneratedRegex("[0-9]+:[0-9]{2}(?::[0-9]{2})?")]
    private static partial Regex Clock();

    [GeneratedRegex($"([-+])({Tags}) ?({Picture}) ?({Tags})(?=[0-9])")]
    private static partial Regex SignBeforePicture();

    [GeneratedRegex("^[^/]+/(.+)$")]
    private static partial Regex BeforeTarget();

    [GeneratedRegex("(?<=[0-9])[.,][0-9]$")]
    private static partial Regex PartOfCoin();

    [GeneratedRegex(
        $$"""
        (?<=(?:^|[>\n])[-+])[ ]+(?=[0-9])                # + 50%
        | (?<=[0-9])[ ]+(?=%)                            # 50 %
        | (?<={{Picture}}{{Tags}})[ ]+(?={{Tags}}[-+]?[0-9]) # a picture and its number
        | (?<![0-9:])00:(?=[0-9]{2}:[0-9]{2})            # 00:04:11
        | [ \u00a0\u202f]?:(?=[ ]{{Picture}}:)            # two colons, with a picture between them
        | _{5,}\n                                        # a line made of letters, above a sum
        | (?<=\n\n)\n+                                  # more than one empty line
        """,
        RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Needless();

    [GeneratedRegex($@"(?<=[0-9][a-z]?{Tags}) ?[/\\] ?(?={Tags}[\p{{L}}0-9])")]
    private static partial Regex Slash();

    [GeneratedRegex($@"(?<![\p{{L}}0-9])[xX](?={Tags}[0-9])" + OutsideTags)]
    private static partial Regex Times();

    [GeneratedRegex(@"(?<!\p{L})([A-Z]{3}) ([0-9]+\.[0-9]{2})(?![0-9])")]
    private static partial Regex CurrencyBeforePrice();
}
