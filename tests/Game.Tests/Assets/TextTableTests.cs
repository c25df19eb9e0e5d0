/*
 * Checks the text table against itself and against the game's code, views and fonts. The first
 * tests compare the rows between languages: keys, placeholders and plural forms. Others collect
 * the keys that views and source files use, by reading the C# sources with regular expressions, so
 * the source folder must exist where the tests run. Each test turns its findings into lines of
 * text and passes them to Findings.AssertNone, which makes one failure show them together.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using static Tovlin.Game.Tests.Support.TextTable;

namespace Tovlin.Game.Tests.Assets;

public partial class TextTableTests
{
    /// <summary>
    /// Keys are grouped by their hash, so this finds repeated keys as well as different keys with
    /// the same hash. A row with no text in any language is accepted only if its key starts with
    /// "ftue."; a partly translated one is always reported.
    /// </summary>
    [Fact]
    public void Every_text_has_a_unique_key_and_exists_in_all_languages()
    {
        var problems = Rows.GroupBy(row => row.id.ToJenkins())
            .Where(same => same.Count() > 1)
            .Select(same => $"these keys are one for the game: {string.Join(", ", same.Select(row => row.id))}")
            .Concat(
                from row in Rows
                let lacking = Languages.Where(language => string.IsNullOrWhiteSpace(row.GetString(language))).ToList()
                let isSilent = lacking.Count == Languages.Length && row.id.StartsWith("ftue.", StringComparison.Ordinal)
                where lacking.Count > 0 && !isSilent
                select $"{row.id}: there is no text in {string.Join(", ", lacking.Select(language => language.Code))}");
        Findings.AssertNone(problems);
    }

    /// <summary>
    /// The values are sorted before they are compared, so "{1}: {0}" agrees with "{0} of {1}".
    /// Empty texts are passed over here.
    /// </summary>
    [Fact]
    public void Translations_have_the_same_values_as_the_English_text()
    {
        var problems =
            from row in Rows
            from language in Languages
            let text = row.GetString(language)
            where text.Length > 0 && Values(text) != Values(row.en)
            select $"{row.id}, {language}: \"{text}\" has other values than \"{row.en}\"";
        Findings.AssertNone(problems);
    }

    /// <summary>
    /// For "[A|B|C]" three forms are counted and compared with what the language needs. If the
    /// English text has no brackets, any brackets in a translation are reported.
    /// </summary>
    [Fact]
    public void Texts_with_plural_forms_have_all_forms_of_their_language()
    {
        var problems =
            from row in Rows
            from language in Languages
            from forms in Forms().Matches(row.GetString(language))
            where !Forms().IsMatch(row.en) || forms.Value.Split('|').Length != Plurals.FormsOf(language)
            select $"{row.id}, {language}: {forms.Value}";
        Findings.AssertNone(problems);
    }

    [Theory]
    [InlineData("en", "[A|B]", "B A B B B B B B")]
    [InlineData("fr", "[A|B]", "A A B B B B B B")]
    [InlineData("ru", "[A|B|C]", "C A B C C C A B")]
    [InlineData("pl", "[A|B|C]", "C A B C C C C B")]
    public void The_number_before_a_word_chooses_its_plural_form(string language, string forms, string expected)
    {
        // The texts begin with "1 of" to prove that the nearest number decides, not the first: "1
        // of 5 [A|B|C]" must end in C for Russian. The last character of the result is the chosen
        // form.
        int[] counts = [0, 1, 2, 5, 11, 112, 21, 24];
        var chosen = counts.Select(count => Plurals.Agree($"1 of {count} {forms}", new(language))[^1]);
        Assert.Equal(expected, string.Join(' ', chosen));
    }

    [Fact]
    public void All_texts_that_views_and_code_use_are_in_the_table()
    {
        using var world = new World();
        var known = Rows.Select(row => row.id).ToHashSet();
        var named = new HashSet<string>();
        // The lookup must be set before Check runs, because it records each key that the templates
        // ask for.
        world.Views.TextLookup = key => named.Add(key) ? key : "";
        world.Views.Register(typeof(GameApi).Assembly);
        world.Views.Check();
        foreach (var file in Sources())
            named.UnionWith(LookUps().Matches(File.ReadAllText(file)).Select(match => match.Groups[1].Value));
        Findings.AssertNone(named.Except(known).Order());
    }

    /// <summary>
    /// Each language has its own order of words and values, so a text must say itself where its value stands. Only signs such as "/month"
    /// and the captions of buttons with a price may be joined to a value.
    /// </summary>
    [Fact]
    public void Code_never_joins_a_text_and_a_value()
    {
        var alone = Rows.Where(row => row.en.Length > 1 && row.en[0] != '/' && !row.en.Contains('{') && !row.id.StartsWith("ui.button."))
            .Select(row => row.id)
            .ToHashSet();
        Findings.AssertNone(
            from file in Sources()
            from match in Glued().Matches(File.ReadAllText(file))
            where alone.Contains(match.Groups["key"].Value)
            select $"{Path.GetFileName(file)}: {match.Groups["key"].Value} wants a {{0}}");
    }

    [Fact]
    public void The_fonts_can_draw_every_letter_of_each_language() => Findings.AssertNone(MissingLetters.Findings);

    /// <summary>The values, pictures and tags of a text, sorted.</summary>
    private static string Values(string text) => string.Join(' ', Placeholders().Matches(text).Select(match => match.Value).Order());

    /// <summary>
    /// The compiler fills in the path of this source file, and three folders up from it lies the
    /// root that holds src.
    /// </summary>
    private static IEnumerable<string> Sources([CallerFilePath] string here = "") =>
        Directory.EnumerateFiles(Path.Combine(Path.GetDirectoryName(here)!, "../../../src"), "*.cs", SearchOption.AllDirectories);

    /// <summary>
    /// Takes only the start of a placeholder, so "{0:0.0}" counts as "{0" and its number format may
    /// differ between languages. Tags count whole.
    /// </summary>
    [GeneratedRegex(@"\{\d+|<[^>]*>")]
    private static partial Regex Placeholders();

    [GeneratedRegex(@"\[[^]]*\]")]
    private static partial Regex Forms();

    /// <summary>
    /// Matches only keys written as plain literals directly after the bracket; keys put together at
    /// run time are not seen.
    /// </summary>
    [GeneratedRegex("""\b(?:GetLocalizedString|Text|TextOf|AdText|Heading)\("([^"]+)"[,)]""")]
    private static partial Regex LookUps();

    /// <summary>
    /// Finds texts that the code joins to a value, before or behind it. A text with a colon after it is a heading, which may be joined.
    /// </summary>
    [GeneratedRegex("""(?:\} ?\{|[\w)] \+ )Text\("(?<key>[^"]+)"\)(?!\}:)|Text\("(?<key>[^"]+)"\)(?:\} ?\{| \+ \w)""")]
    private static partial Regex Glued();
}
