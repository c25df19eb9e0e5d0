/*
 * Checks which language a culture leads to, how texts are looked up, and what a change of language
 * does to texts, fonts and the stored preference. All but the culture test build the nested Game,
 * which feeds a table held in memory to the repository and puts a LocalizationService on top. A
 * change of language is a task that finishes while the world runs, so tests start it, run the
 * world and only then read texts. The service, the preferences and the font fallbacks are looked
 * at through that one world.
 */
using System.Globalization;
using System.Text;
using System.Threading;
using R3;

namespace Tovlin.Game.Tests.Core;

public class LocalizationTests
{
    /// <summary>
    /// In this raw literal the soup text has two backslashes, which JSON reads as one backslash
    /// followed by n. The real line break expected later is therefore made by the localization
    /// code. Soup has no Japanese column, which makes it the case for falling back to English.
    /// </summary>
    private const string Table = """
        [{"id": "bench", "en": "A bench", "ja": "ベンチ", "es_mx": "Una banca"},
         {"id": "soup", "en": "Soup\\nof the day"}]
        """;

    /// <summary>
    /// A regional variant is used where there is one for the culture, otherwise the plain language:
    /// es-CO gets es-MX but es-ES gets es, and pt-PT gets pt. A language that is not offered, such
    /// as sv-SE, ends in English.
    /// </summary>
    [Theory]
    [InlineData("en-US", "en")]
    [InlineData("es-MX", "es-MX")]
    [InlineData("es-CO", "es-MX")]
    [InlineData("es-ES", "es")]
    [InlineData("pt-BR", "pt-BR")]
    [InlineData("pt-PT", "pt")]
    [InlineData("fr-CA", "fr")]
    [InlineData("zh-TW", "zh-Hant")]
    [InlineData("zh-CN", "zh-Hans")]
    [InlineData("fil-PH", "fil")]
    [InlineData("sv-SE", "en")]
    [InlineData("", "en")]
    public void The_language_follows_the_culture_of_the_device(string culture, string code) =>
        Assert.Equal(code, LanguageUtils.GetLanguage(new CultureInfo(culture)).Code);

    [Fact]
    public void The_first_start_uses_the_language_of_the_system_and_later_ones_the_players_choice()
    {
        using var game = new Game(Table);
        // The culture has to be set before Init, which reads it because no preference is stored
        // yet.
        game.World.Device.Culture = new("es-CO");
        game.Wait(game.Texts.Init());
        Assert.Equal("Una banca", game.Texts.GetLocalizedString("bench"));

        game.Texts.ChangeLanguage("ja-JP");
        game.World.Run(1);
        Assert.Equal("ベンチ", game.Texts.GetLocalizedString("bench"));

        // As after a restart: only the preference is left.
        var next = new LocalizationService(game.Context);
        // The second service shares the context and the world, whose device is still set to es-CO.
        // Japanese can therefore only come from the preference that ChangeLanguage stored.
        game.Wait(next.Init());
        Assert.Equal(Language.Japanese, next.CurrentLanguage.CurrentValue);
        Assert.Equal([SystemFonts.Japanese], game.World.Fonts.Fallbacks);
    }

    [Fact]
    public void A_missing_translation_is_shown_in_English_or_as_its_key()
    {
        using var log = new LogBook();
        using var game = new Game(Table);
        game.Wait(game.Texts.ChangeLanguage(Language.Japanese));
        Assert.Equal("Soup\nof the day", game.Texts.GetLocalizedString("soup"));
        Assert.Equal("no.such.key", game.Texts.GetLocalizedString("no.such.key"));
        Assert.Equal("no.such.key", game.Texts.GetLocalizedString("no.such.key"));
        Assert.Equal("null", game.Texts.GetLocalizedString(""));
        // The unknown key was looked up twice and is logged each time, so a miss is not
        // remembered. The empty key is logged as an error instead.
        Assert.Equal(2, log.All.Count(line => line == "not found string with key => no.such.key"));
        Assert.Equal(["GetLocalizedString: string is null"], log.Errors);
    }

    [Fact]
    public void A_failed_change_of_language_changes_nothing_and_can_be_tried_again()
    {
        using var game = new Game(Table);
        game.Wait(game.Texts.ChangeLanguage(Language.English));
        // Replaces the provider's table with broken JSON, so that the next change fails while
        // reading. English was loaded first to have a state that must survive.
        _ = game.Tables.SaveFile("", "[{");
        Assert.ThrowsAny<Exception>(() => game.Wait(game.Texts.ChangeLanguage(Language.Japanese)));
        Assert.Equal("A bench", game.Texts.GetLocalizedString("bench"));
        Assert.Equal(Language.English, game.Texts.CurrentLanguage.CurrentValue);
        Assert.Equal("en", game.World.Preferences.GetText("current_language"));
        Assert.Equal([SystemFonts.General], game.World.Fonts.Fallbacks);

        _ = game.Tables.SaveFile("", Table);
        game.Wait(game.Texts.ChangeLanguage(Language.Japanese));
        Assert.Equal("ベンチ", game.Texts.GetLocalizedString("bench"));
    }

    [Fact]
    public void A_table_that_was_read_in_advance_is_used_for_one_change_of_language()
    {
        using var game = new Game(Table);
        // The repository keeps what it reads here, so the first change still finds bench although
        // the provider's text is replaced on the next line. That stored copy is then used up, and
        // the second change reads the new text with the key seat.
        game.Context.StaticData.Localization.Repository.ReadAhead(PrototypePaths.LocalizationBasicFile, game.Tables);
        _ = game.Tables.SaveFile("", Table.Replace("bench", "seat"));
        game.Wait(game.Texts.ChangeLanguage(Language.English));
        Assert.Equal("A bench", game.Texts.GetLocalizedString("bench"));

        game.Wait(game.Texts.ChangeLanguage(Language.Japanese));
        Assert.Equal("ベンチ", game.Texts.GetLocalizedString("seat"));
    }

    [Fact]
    public void The_last_of_several_language_changes_wins_and_open_views_follow()
    {
        using var views = new AssetFolder().With("views/Seat.xml", """<view><label name="What" text="@bench"/></view>""");
        using var game = new Game(Table, views.Root);
        var label = game.World.Views.Create("Seat", game.World.Root).Find("What")!.Get<Label>()!;
        var seen = new List<string>();
        // Subscribing calls the handler at once, while no table is loaded and the label still
        // shows its key; this gives the first entry, bench. The later entries show that the label
        // already has its new text when the handler runs.
        using var watch = game.Texts.CurrentLanguage.Subscribe(_ => seen.Add(label.Text));

        game.Texts.ChangeLanguage("ja");
        game.Texts.SetTextAssetAll();
        // Started without running the world after the Japanese change. Both reach the label, but
        // the text and the fonts must end up as those of the last call.
        game.Texts.ChangeLanguage("es-MX");
        game.World.Run(1);
        Assert.Equal(["bench", "ベンチ", "Una banca"], seen);
        Assert.Equal([SystemFonts.General], game.World.Fonts.Fallbacks);
    }

    [Fact]
    public void Loading_five_thousand_texts_does_not_block_the_frames()
    {
        var table = new StringBuilder("[");
        for (var i = 0; i < 5000; i++)
        {
            // The id is written separately below, so the first public field is skipped and has to
            // be the id. The names of the other fields serve as column names, so new languages are
            // included by themselves.
            var columns = typeof(LocalizationStringData)
                .GetFields()
                .Skip(1)
                .Select(f => $"\"{f.Name}\": \"{f.Name} says line {i}, as long as a line is\"");
            table.Append($"{(i > 0 ? "," : "")}\n{{\"id\": \"line.{i}\", {string.Join(", ", columns)}}}");
        }

        using var game = new Game(table + "]", isManual: false);
        var change = game.Texts.ChangeLanguage(Language.Dutch);
        // The task must still be open when the call returns, which shows that the table is not
        // loaded inside the call.
        Assert.False(change.IsCompleted);
        // Steps the world by hand and sleeps briefly so that work on other threads can go on. A
        // failed task also ends the loop; the lookup of the last row then tells whether loading
        // worked.
        while (!change.IsCompleted)
        {
            game.World.Step();
            Thread.Sleep(1);
        }

        Assert.Equal("nl says line 4999, as long as a line is", game.Texts.GetLocalizedString("line.4999"));
    }

    private sealed class Game : IDisposable
    {
        public Game(string table, string? assets = null, bool isManual = true)
        {
            World = new(new() { IsManual = isManual, AssetsFolder = assets ?? new WorldOptions().AssetsFolder });
            Context = new();
            Tables = new(table);
            Context.StaticData.Localization.Repository.SetFileProvider(Tables);
            // The provider must be set before Setup names the file, and the service comes last
            // because it takes the finished context.
            Context.StaticData.Localization.Repository.Setup(PrototypePaths.LocalizationBasicFile);
            Texts = new(Context);
        }

        public World World { get; }

        public Context Context { get; }

        public JsonPrototypeProvider Tables { get; }

        public LocalizationService Texts { get; }

        /// <summary>
        /// Asserts completion before asking for the result, since GetResult on an open task would
        /// block the thread that has to run the world. GetResult also rethrows the task's own
        /// exception, not an AggregateException, which the test of a failed change relies on.
        /// </summary>
        public void Wait(Task task)
        {
            World.Run(1);
            Assert.True(task.IsCompleted);
            task.GetAwaiter().GetResult();
        }

        public void Dispose() => World.Dispose();
    }
}
