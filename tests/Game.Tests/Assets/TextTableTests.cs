using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Tovlin.Game.Tests.Assets;

public partial class TextTableTests
{
    private static readonly Language[] Languages =
        [.. typeof(Language).GetFields().Select(f => f.GetValue(null)).OfType<Language>().Where(l => l != Language.Unknown)];

    [Fact]
    public void Every_text_has_a_key_of_its_own_and_is_there_in_English()
    {
        using var world = new World();
        var rows = Rows(world);
        var problems = rows.GroupBy(row => row.id.ToJenkins())
            .Where(same => same.Count() > 1)
            .Select(same => $"these keys are one for the game: {string.Join(", ", same.Select(row => row.id))}")
            .Concat(rows.Where(row => row.en.Length == 0).Select(row => $"{row.id}: there is no English text"));
        Findings.AssertNone(problems);
    }

    [Fact]
    public void Translations_ask_for_the_same_values_as_the_English_text()
    {
        using var world = new World();
        var problems =
            from row in Rows(world)
            from language in Languages
            let text = row.GetString(language)
            where text.Length > 0 && Values(text) != Values(row.en)
            select $"{row.id}, {language}: \"{text}\" has other values than \"{row.en}\"";
        Findings.AssertNone(problems);
    }

    [Fact]
    public void Texts_that_views_and_code_name_are_in_the_table()
    {
        using var world = new World();
        var known = Rows(world).Select(row => row.id).ToHashSet();
        var named = new HashSet<string>();
        world.Views.TextLookup = key => named.Add(key) ? key : "";
        world.Views.Register(typeof(GameApi).Assembly);
        world.Views.Check();
        foreach (var file in Directory.EnumerateFiles(GameSources(), "*.cs", SearchOption.AllDirectories))
            named.UnionWith(LookUps().Matches(File.ReadAllText(file)).Select(match => match.Groups[1].Value));
        Findings.AssertNone(named.Except(known).Order());
    }

    /// <summary>On systems without fonts for a script this names them; ./check installs them on Linux.</summary>
    [Fact]
    public void Every_letter_can_be_drawn_with_the_fonts_of_its_language()
    {
        using var log = new LogBook();
        using var world = new World();
        _ = new LocalizationService(new());
        var rows = Rows(world);
        world.Fonts.AsksSystem = false;
        var label = world.Root.Add<Label>();
        foreach (var language in Languages)
        {
            label.Text = "";
            world.Fonts.Fallbacks[0] = world.Fonts.Find(LocalizationService.FallbackNameFrom(language))!;
            label.Text = string.Concat(rows.SelectMany(row => row.GetString(language)).Distinct().Order());
            label.Measure(1000);
        }

        Assert.Empty(log.Errors);
    }

    private static List<LocalizationStringData> Rows(World world) =>
        TableJson.ReadList<LocalizationStringData>(
            PrototypePaths.LocalizationBasicFile,
            world.Resources.Text($"{PrototypePaths.JsonFolderPath}/{PrototypePaths.LocalizationBasicFile}")!)!;

    private static string Values(string text) =>
        string.Join(' ', Placeholders().Matches(text).Select(match => match.Value).Distinct().Order());

    private static string GameSources([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "../../../src/Game");

    [GeneratedRegex(@"\{\d+")]
    private static partial Regex Placeholders();

    [GeneratedRegex("""\b(?:GetLocalizedString|Text|TextOf|AdText)\("([^"]+)"\)""")]
    private static partial Regex LookUps();
}
