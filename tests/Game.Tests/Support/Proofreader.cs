namespace Tovlin.Game.Tests.Support;

/// <summary>
/// Tries every language on a screen that is shown in English, and finds texts that don't fit. Each place gets the longest rows of the table
/// that can stand there. What doesn't fit in English either, such as a text that flies over another, isn't reported.
/// </summary>
internal sealed class Proofreader
{
    /// <summary>
    /// The number of rows that are tried in each place at least. Rows are ordered by the number of letters, so the second longest may be
    /// the widest.
    /// </summary>
    private const int LeastRounds = 2;

    private readonly HashSet<string> _screensRead = [];

    /// <summary>The language that a translator is working on; usually null.</summary>
    public static Language? Chosen { get; } =
        Array.Find(TextTable.Languages, language => language.Code == Environment.GetEnvironmentVariable("TOVLIN_LANGUAGE"));

    /// <summary>
    /// The languages that this machine can draw. Languages with the same font follow each other, so that it is changed less often.
    /// </summary>
    private static Language[] ReadHere { get; } =
        [.. TextTable.Languages.Where(language => !MissingLetters.Has(language)).OrderBy(LocalizationService.FallbackNameFrom)];

    public IEnumerable<string> Read(SceneObject screen)
    {
        using var places = new Places(screen);
        if (!_screensRead.Add(places.Outline))
            return [];
        var known = Misfits(screen).ToHashSet();
        var found = new HashSet<string>();
        foreach (var language in Chosen is null ? ReadHere : [Chosen])
        {
            for (var (rank, isNews) = (0, true); rank < LeastRounds || isNews; rank++)
            {
                places.Write(language, row => TextTable.KinOf(row, language) is var kin ? kin[Math.Min(rank, kin.Length - 1)] : row);
                var before = found.Count;
                found.UnionWith(Misfits(screen).Except(known).Select(misfit => $"{language.Code} {places.Tell(misfit)}"));
                isNews = found.Count > before;
            }
        }

        return found;
    }

    /// <summary>Shows the screen in a language until the result is disposed of.</summary>
    public static IDisposable Translate(SceneObject screen, Language language)
    {
        var places = new Places(screen);
        places.Write(language, row => row);
        return places;
    }

    private static IEnumerable<Misfit> Misfits(SceneObject screen) => TextFit.Misfits(screen).Concat(TextFit.Overhangs(screen));

    /// <summary>The labels of a screen, with the rows of the table that their texts come from.</summary>
    private sealed class Places(SceneObject screen) : IDisposable
    {
        private readonly FontFamily[] _fonts = [.. screen.World.Fonts.Fallbacks];
        private readonly Dictionary<Label, string> _keys = [];

        private readonly List<(Label Label, string English, List<Quote> Quotes)> _all =
            [.. TextFit.Labels(screen).Select(label => (label, label.Text, TextTable.QuotesIn(label.Text)))];

        /// <summary>
        /// Describes which texts a screen shows. It is the same for screens that differ only in numbers or in rows of the same family.
        /// </summary>
        public string Outline => string.Join(
            ' ', _all.SelectMany(place => place.Quotes, (place, quote) => place.Label.Object.Name + TextTable.FamilyOf(quote.Row.id)));

        public void Write(Language language, Func<LocalizationStringData, LocalizationStringData> choose)
        {
            Use(screen.World.Fonts.Find(LocalizationService.FallbackNameFrom(language))!);
            foreach (var (label, english, quotes) in _all)
            {
                label.Text = TextTable.Rewrite(english, quotes, quote => quote.As(language, choose));
                _keys[label] = string.Join('+', quotes.Select(quote => choose(quote.Row).id));
            }
        }

        public string Tell(Misfit misfit) => $"{Name(misfit.Label)} {misfit.How}{(misfit.Other is { } other ? " " + Name(other) : "")}";

        public void Dispose()
        {
            foreach (var (label, english, _) in _all)
                label.Text = english;
            Use(_fonts[0]);
            screen.World.Layout.RebuildNow(screen);
        }

        private string Name(Label label) =>
            $"{_keys.GetValueOrDefault(label)} \"{label.Text.ReplaceLineEndings(" / ")}\" ({label.Object.Name})";

        private void Use(FontFamily font)
        {
            if (screen.World.Fonts.Fallbacks[0] != font)
                screen.World.Fonts.Fallbacks[0] = font;
        }
    }
}
