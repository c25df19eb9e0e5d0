namespace Tovlin.Game.Tests.Support;

/// <summary>
/// The letters of each language that the fonts of this machine can't draw. One test reports them. All others leave these languages out,
/// since whether their words fit can't be measured here.
/// </summary>
internal static class MissingLetters
{
    /// <summary>
    /// For each incomplete language, its first missing letters. They are searched for on a separate thread, since a game may already run on
    /// this one.
    /// </summary>
    private static readonly Lazy<Dictionary<Language, string>> All =
        new(() => Task.Factory.StartNew(Search, TaskCreationOptions.LongRunning).Result);

    public static IEnumerable<string> Findings => All.Value.Select(
        lack => $"Texts in \"{lack.Key.Code}\" can't be checked without fonts like fonts-noto-core and fonts-noto-cjk: {lack.Value}");

    public static bool Has(Language language) => All.Value.ContainsKey(language);

    private static Dictionary<Language, string> Search() => TextTable.Languages
        .Select(language => (language, Letters: In(language)))
        .Where(lack => lack.Letters.Length > 0)
        .ToDictionary(lack => lack.language, lack => lack.Letters);

    private static string In(Language language)
    {
        using var log = new LogBook();
        using var world = new World();
        _ = new LocalizationService(new());
        world.Fonts.AsksSystem = false;
        world.Fonts.Fallbacks[0] = world.Fonts.Find(LocalizationService.FallbackNameFrom(language))!;
        var label = world.Root.Add<Label>();
        label.Text = string.Concat(TextTable.Rows.SelectMany(row => row.GetString(language)).Distinct().Order());
        label.Measure(1000);
        return string.Join(", ", log.Errors.Take(3));
    }
}
