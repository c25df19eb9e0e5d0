using System.Collections.Concurrent;
using System.Text;
using System.Text.RegularExpressions;

namespace Tovlin.Game.Tests.Support;

/// <summary>The table of texts in all languages. It also finds the rows that an English text on the screen was made from.</summary>
internal static partial class TextTable
{
    public static readonly Language[] Languages =
        [.. typeof(Language).GetFields().Select(f => f.GetValue(null)).OfType<Language>().Where(l => l != Language.Unknown)];

    public static readonly List<LocalizationStringData> Rows = TableJson.ReadList<LocalizationStringData>(
        PrototypePaths.LocalizationBasicFile,
        File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets/PrototypesJson/localization_basic.json")))!;

    private static readonly ILookup<string, LocalizationStringData> Families = Rows.ToLookup(row => FamilyOf(row.id));
    private static readonly ConcurrentDictionary<(string, Language), LocalizationStringData[]> FamiliesByLength = [];
    private static readonly ConcurrentDictionary<string, Regex> Patterns = [];

    /// <summary>
    /// Each row with the longest piece of its English text that is free of values. Longer texts come first, so that a sentence is found
    /// before a word of it.
    /// </summary>
    private static readonly (LocalizationStringData Row, string Clue)[] Clues =
    [
        .. from row in Rows
           let clue = Gaps().Replace(English(row), "\0").Split('\0').MaxBy(piece => piece.Length)!
           where row.en.Any(char.IsLetter) && row.en.Length > 1
           orderby Gaps().Replace(row.en, "#").Length descending
           select (row, clue),
    ];

    /// <summary>
    /// The family of a text key. Rows that can stand in the same place, such as "home.7.title" and "home.12.title", have the same family.
    /// </summary>
    public static string FamilyOf(string key) => VaryingPart().Replace(key, "#");

    /// <summary>All rows of the same family, the longest text in this language first.</summary>
    public static LocalizationStringData[] KinOf(LocalizationStringData row, Language language) => FamiliesByLength.GetOrAdd(
        (FamilyOf(row.id), language), key => [.. Families[key.Item1].OrderByDescending(kin => WidthOf(kin.GetString(language)))]);

    /// <summary>Replaces the quotes in an English text with other words.</summary>
    public static string Rewrite(string english, List<Quote> quotes, Func<Quote, string> words)
    {
        var (text, end) = (new StringBuilder(), 0);
        foreach (var quote in quotes)
        {
            text.Append(english[end..quote.Start]).Append(words(quote));
            end = quote.End;
        }

        return text + english[end..];
    }

    /// <summary>
    /// Finds the rows that an English text was put together from, from left to right. A row that fills a value of another row isn't listed
    /// itself.
    /// </summary>
    public static List<Quote> QuotesIn(string text)
    {
        var quotes = new List<Quote>();
        foreach (var (row, _) in Clues.Where(known => text.Contains(known.Clue, StringComparison.OrdinalIgnoreCase)))
        {
            foreach (Match match in Patterns.GetOrAdd(English(row), PatternOf).Matches(text))
            {
                var quote = new Quote(row, match);
                if (quotes.Exists(other => quote.Meets(other) && !quote.HasForValue(other)))
                    continue;
                quotes.RemoveAll(quote.Meets);
                quotes.Add(quote);
            }
        }

        return [.. quotes.OrderBy(quote => quote.Start)];
    }

    private static string English(LocalizationStringData row) => row.en.Replace("\\n", "\n");

    private static int WidthOf(string text) => text.Sum(letter => letter >= '\u2E80' ? 2 : 1);

    /// <summary>Finds the text as it is written or in capitals, as whole words, and outside of tags.</summary>
    private static Regex PatternOf(string english)
    {
        var (plain, capitals) = (WithGaps(english), WithGaps(english.ToUpperInvariant()));
        var start = char.IsLetter(english[0]) ? @"(?<!\p{L})" : "";
        return new($@"{start}(?:{plain}|(?<capitals>{capitals}))(?!\p{{L}}|[^<]*>)");

        static string WithGaps(string text) => string.Concat(Gaps().Split(text).Select(piece => piece switch
        {
            ['{', var number, '}'] => $"(?<value{number}>.+)",
            ['[', .. var forms, ']'] => $"(?:{forms})",
            _ => Regex.Escape(piece),
        }));
    }

    [GeneratedRegex(@"(\{\d\}|\[[^]]*\])")]
    private static partial Regex Gaps();

    [GeneratedRegex(@"(?<=^story_)\w+(\.[abc]\b)?(?=\.\w{2})|(?<=^story_)\w+|(?<=^story_\w+\.)[abc]$|(?<=^phrase\.).*|\d+")]
    private static partial Regex VaryingPart();
}

/// <summary>A place in a text that comes from a row of the table, with the values that were put into it.</summary>
internal sealed record Quote(LocalizationStringData Row, Match Match)
{
    public int Start => Match.Index;

    public int End => Match.Index + Match.Length;

    public bool Meets(Quote other) => other.Start < End && Start < other.End;

    public bool HasForValue(Quote other) => Match.Groups.Values.Any(
        group => group.Name.StartsWith("value") && group.Index <= other.Start && other.End <= group.Index + group.Length);

    /// <summary>Translates this place. `choose` can replace its row, and the rows in its values, with others.</summary>
    public string As(Language language, Func<LocalizationStringData, LocalizationStringData> choose)
    {
        var row = choose(Row);
        var text = (row.GetString(language) is { Length: > 0 } own ? own : row.en).Replace("\\n", "\n");
        text = Regex.Replace(text, @"\{(\d)\}", gap => Value(Match.Groups["value" + gap.Groups[1].Value].Value));
        text = Plurals.Agree(Match.Result("$`") + text, language)[Start..];
        return Match.Groups["capitals"].Success ? text.ToUpperInvariant() : text;

        string Value(string english) => TextTable.Rewrite(english, TextTable.QuotesIn(english), inner => inner.As(language, choose));
    }
}
