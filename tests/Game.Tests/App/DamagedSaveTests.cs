/*
 * Damages saves in many ways and checks what the game then loads, keeps and tells the player. For
 * each test the constructor writes two sound saves that differ in their money, so the amount in a
 * running game tells which one was loaded. Damage changes one place in such a file, and Visit or a
 * WholeGame plays on the folder, where each start finds what the last one left. An unreadable save
 * is kept under another name, and a notice names that file.
 */
using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.App;

/// <summary>Begins with two saves, the last with $7777 and the one before it with $5555. The tests damage these files.</summary>
public sealed class DamagedSaveTests : IDisposable
{
    private const string Last = "preferences.json";
    private const string Previous = "preferences.json.previous";

    /// <summary>
    /// The text of a sound save, played once and then shared, as xUnit creates a new instance of
    /// this class for each test. Tests of one class don't run at the same time, so no lock is
    /// needed.
    /// </summary>
    private static string? good;

    private readonly string folder = Directory.CreateTempSubdirectory("tovlin-").FullName;

    public DamagedSaveTests()
    {
        good ??= PlayAndSave();
        File.WriteAllText(PathOf(Last), good);
        File.WriteAllText(PathOf(Previous), good);
        Damage(Previous, "Currency.Currencies.Money", "5555");
    }

    /// <summary>
    /// AsLeft and Copied both load the last save, but Copied also keeps a copy of it under another
    /// name. Unreadable loads the save before it, keeps the damaged one and tells the player.
    /// </summary>
    public enum Outcome
    {
        AsLeft,
        Copied,
        Unreadable,
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// The same text can be harmless or fatal, depending on the place: 'NaN' as a name is plain
    /// text, but NaN as an amount of money isn't a finite number. Likewise an age of 30 is loaded,
    /// while 18.5 sends the game back to the save before.
    /// </summary>
    [Theory]
    [InlineData("PlayerInfo.Age", "30", Outcome.AsLeft)]
    [InlineData("PlayerInfo.Name", "'NaN'", Outcome.AsLeft)]
    [InlineData("Gym", null, Outcome.AsLeft)]

    // The save can't be parsed.
    [InlineData("(file)", "{\"global_sa", Outcome.Unreadable)]
    [InlineData("(entry)global_save", "'{\"Persis'", Outcome.Unreadable)]
    [InlineData("PlayerInfo.Age", "18.5", Outcome.Unreadable)]

    // The save holds no life.
    [InlineData("(file)", "{}", Outcome.Unreadable)]
    [InlineData("(entry)global_save", "7", Outcome.Unreadable)]
    [InlineData("(entry)global_save", "'{\"PersistentData\": \"null\"}'", Outcome.Unreadable)]
    [InlineData("Ftue", null, Outcome.Unreadable)]
    [InlineData("PlayerInfo.AgeDeathTime", null, Outcome.Unreadable)]

    // The save holds a value that isn't a finite number.
    [InlineData("(entry)other", "1e39", Outcome.Unreadable)]
    [InlineData("Currency.Currencies.Money", "NaN", Outcome.Unreadable)]
    [InlineData("Health.Value", "1e300", Outcome.Unreadable)]
    [InlineData("Cycle.CurrentDate", "'9999-12-30T00:00:00'", Outcome.Unreadable)]
    [InlineData("Lifecycle.TotalLocalOfflineInterval", "'10675199.02:48:05'", Outcome.Unreadable)]

    // A feature throws while it loads.
    [InlineData("Work", "null", Outcome.Unreadable)]
    [InlineData("Settings", "null", Outcome.Unreadable)]
    [InlineData("GameTriggers.Events", "null", Outcome.Unreadable)]
    [InlineData("Environment.Environments.Home", "null", Outcome.Unreadable)]
    [InlineData("Currency.Currencies", "null", Outcome.Unreadable)]
    [InlineData("Bank.Deposits", "[null]", Outcome.Unreadable)]
    [InlineData("Garage.List", "[null]", Outcome.Unreadable)]
    [InlineData("Goal.Index", "-3", Outcome.Unreadable)]

    // The save holds things that this build doesn't know.
    [InlineData("(entry)game_version", "7595", Outcome.Copied)]
    [InlineData("NewPart", "{'Owned': 5}", Outcome.Copied)]
    [InlineData("Work.Id", "'gone'", Outcome.Copied)]
    [InlineData("Environment.Environments.Home.CurrentId", "'gone'", Outcome.Copied)]
    [InlineData("Environment.Environments.Home.HouseRents", "{'gone': {}}", Outcome.Copied)]
    [InlineData("Educations.Current", "'gone'", Outcome.Copied)]
    public void No_damage_costs_more_than_the_last_save(string place, string? value, Outcome outcome)
    {
        var damaged = Damage(Last, place, value);
        using var game = new WholeGame(folder).UntilReady();

        // The tolerance of 100 leaves room for what the running life earns or spends by then.
        Assert.Equal(outcome == Outcome.Unreadable ? 5555 : 7777, Money(game), 100.0);
        // The pattern needs something between two dots, so it finds neither of the two saves
        // themselves.
        var kept = Directory.GetFiles(folder, "preferences.*.json").Where(file => !file.Contains("restored")).ToList();
        Assert.Equal(outcome == Outcome.AsLeft ? [] : [damaged], kept.Select(File.ReadAllText));
        Assert.All(kept, file => Assert.Contains(game.Lines, line => line.Text.Contains(file)));
        if (outcome != Outcome.Unreadable)
        {
            Assert.False(game.Context.Services.ConfirmDialog.IsViewActive);
            Assert.DoesNotContain(game.Errors, error => !error.Contains("gone") && !kept.Any(error.Contains));
            return;
        }

        // The damaged save must not have pushed out the sound one at the start.
        Assert.Contains("5555", File.ReadAllText(PathOf(Previous)));
        Assert.Contains(kept[0], NoticeText(game));
    }

    [Fact]
    public void If_both_saves_are_damaged_both_are_kept_and_a_new_life_begins()
    {
        string[] damaged = [Damage(Last, "(file)", ""), Damage(Previous, "Cycle", "null")];
        using (var game = new WholeGame(folder).UntilReady())
        {
            var kept = Directory.GetFiles(folder, "*unreadable*");
            Assert.Equal(damaged, kept.Select(File.ReadAllText).Order());
            Assert.All(kept, file => Assert.Contains(file, NoticeText(game)));
            game.TapWords("OK");
            // A date that moves on shows that the new life is really running. The second game then
            // shows that the question isn't asked again.
            var today = game.Context.DynamicData.Cycle.CurrentDate;
            game.World.WaitFor(() => game.Context.DynamicData.Cycle.CurrentDate > today);
        }

        using var next = new WholeGame(folder).UntilReady();
        Assert.False(next.Context.Services.ConfirmDialog.IsViewActive);
        next.End();
    }

    /// <summary>The test changes the machine's country, since it can't change the version of the game.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_damaged_save_is_offered_again_after_a_change_of_the_machine(bool isSoundNow)
    {
        // Without a change of the machine the question isn't repeated: the second visit shows no
        // dialog under en-US, while the next one does under en-GB.
        CultureInfo.CurrentCulture = new("en-US");
        Damage(Last, "Work", "null");
        Damage(Previous, "Work", "null");
        Visit(game => game.TapWords("OK"));
        Visit(game => Assert.False(game.Context.Services.ConfirmDialog.IsViewActive));

        // The kept file gets sound text, as if the changed machine could now read it.
        if (isSoundNow)
            File.WriteAllText(PathOf("preferences.unreadable-1.json"), good);
        CultureInfo.CurrentCulture = new("en-GB");

        // The game asks again if it was closed without an answer, or before the other life was loaded.
        Visit(game => Assert.True(game.Context.Services.ConfirmDialog.IsViewActive));
        Visit(game =>
        {
            game.TapWords("Yes");
            game.World.WaitFor(() => game.World.NextTry is not null);
        });
        Visit(game =>
        {
            // Marks the life that began in place of the damaged one. A sound save replaces it and
            // brings back 7777, otherwise this life goes on.
            game.Context.DynamicData.Currency.Money.Set(1234);
            game.TapWords("Yes");
            // The answer only prepares NextTry. The visit before closes the game at this point, so
            // its answer is lost and the question comes again. Here UntilReady goes on to the
            // start that follows.
            game.World.WaitFor(() => game.World.NextTry is not null);
            game.UntilReady();
            Assert.Equal(isSoundNow ? 7777 : 1234, Money(game), 100.0);
            if (!isSoundNow)
                Assert.Contains("unreadable-1", NoticeText(game));
        });
        Assert.Equal(isSoundNow, File.Exists(PathOf("preferences.replaced-1.json")));
        Visit(game => Assert.False(game.Context.Services.ConfirmDialog.IsViewActive));
    }

    [Fact]
    public void A_save_that_could_not_be_opened_is_offered_at_the_next_start()
    {
        // FileShare.None keeps the game from opening either file, so it can't load them. Both
        // locks are released before the next visit.
        using (new FileStream(PathOf(Last), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        using (new FileStream(PathOf(Previous), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Visit(game => game.TapWords("OK"));
        Visit(game =>
        {
            game.TapWords("Yes");
            game.World.WaitFor(() => game.World.NextTry is not null);
            game.UntilReady();
            Assert.Equal(7777, Money(game), 100.0);
        });
    }

    [Fact]
    public void If_a_new_life_cannot_be_saved_the_damaged_saves_stay_in_place()
    {
        string[] damaged = [Damage(Last, "Work", "null"), Damage(Previous, "Work", "null")];
        // A save is first written under this name, so a folder in its place makes saving fail.
        Directory.CreateDirectory(PathOf(Last + ".new"));
        Visit(game => Assert.True(game.World.IsUnsaved));
        Assert.Equal(damaged, new[] { Last, Previous }.Select(name => File.ReadAllText(PathOf(name))));
    }

    [Fact]
    public void If_the_game_starts_with_no_save_at_all_it_changes_none_of_them()
    {
        var before = Saves();
        var tries = 0;
        // Each failed start hands over the options for the next one in NextTry, and null ends the
        // loop.
        for (WorldOptions? options = new() { DataFolder = folder }; options is not null; tries++)
        {
            using var world = new World(options);
            var start = TovlinBootstrapInstaller.Run(world);
            // The context exists once Run has returned, and the event comes only when the world is
            // stepped, so the fault is in place in time.
            ApplicationRoot.Context!.Events.SaveLoad.BeforeGameStart += () => throw new InvalidOperationException("a fault of the game");
            world.WaitFor(() => start.IsFaulted);
            world.Life.Quit();
            options = world.NextTry;
        }

        Assert.Equal(3, tries);
        Assert.Equal(before, Saves());

        // Path and text are joined, so a renamed, added or changed file is noticed.
        string[] Saves() => [.. Directory.GetFiles(folder, "preferences*").Order().Select(file => file + File.ReadAllText(file))];
    }

    [Theory]
    [InlineData("the disk")]
    [InlineData("a number")]
    public void While_saving_fails_a_banner_is_shown_and_the_last_save_stays(string fault)
    {
        using var game = new WholeGame(folder).UntilReady();
        var (stars, obstacle) = (game.Context.DynamicData.Currency.Stars, new DirectoryInfo(PathOf(Last + ".new")));
        // Puts a number that can't be saved into the data just before each save.
        Action<PersistentData> spoil = data => data.Currency!.MaxMoney = double.NaN;
        if (fault == "the disk")
            obstacle.Create();
        else
            game.Context.Events.SaveLoad.BeforeDataSave += spoil;
        var before = File.ReadAllText(PathOf(Last));
        stars.Set(4321);
        game.Api.HardSave();
        game.World.WaitFor(IsTold, 2);
        Assert.Equal(before, File.ReadAllText(PathOf(Last)));

        if (fault == "the disk")
            obstacle.Delete();
        game.Context.Events.SaveLoad.BeforeDataSave -= spoil;
        game.Api.HardSave();
        game.World.WaitFor(() => !IsTold(), 2);
        Assert.Contains("4321", File.ReadAllText(PathOf(Last)));

        bool IsTold() => game.World.Registry.Find<UnsavedBanner>() is not null;
    }

    /// <summary>
    /// The times stop the game at different moments between the farewell and the next life, so the
    /// second run may find either the dead hero or the new one.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 0.1)]
    [InlineData(true, 1.5)]
    [InlineData(true, 2.5)]
    [InlineData(true, 3.5)]
    public void Closing_the_game_between_two_lives_loses_nothing_and_counts_the_death_once(bool isFarewellRead, double secondsLater)
    {
        using (var first = new WholeGame(folder).UntilReady())
        {
            first.Api.Session.RemoveCharacter().Forget();
            first.TapWords("Yes");
            first.World.WaitFor(() => first.Context.Services.GameOverDialog.IsViewActive);
            if (isFarewellRead)
                first.TapWords("The next one");
            first.World.Run(secondsLater);
            first.Api.HardSave();
            first.World.Life.Quit();
            first.End();
        }

        using var game = new WholeGame(folder).UntilReady();
        var data = game.Context.DynamicData;
        if (data.PlayerInfo.Dead != DeathType.None)
        {
            game.TapWords("The next one");
            game.World.WaitFor(() => data.GameApi.IsGameCycleActive);
        }

        Assert.Equal((1, 1, "1_2"), (data.Death.DeathCount, game.Api.PersistentData.Data.Death.DeathCount, data.Work.Current?.ID));
        Assert.InRange(Money(game), 100, 1000);
        Assert.False(game.Api.Session.IsDeathCounted);
        game.End();
    }

    [Fact]
    public void An_error_that_repeats_in_every_pass_of_the_loop_is_logged_only_a_few_times()
    {
        using var game = new WholeGame(folder).UntilReady();
        // No date can follow this one, so a pass that tries to move the day on throws.
        game.Context.DynamicData.Cycle.CurrentDate = DateTime.MaxValue;
        game.World.Run(20);
        // At least 2 errors show that the fault does repeat, and at most 30 that the repeats are
        // held back.
        Assert.InRange(game.Errors.Count(), 2, 30);
    }

    private static double Money(WholeGame game) => game.Context.DynamicData.Currency.Money.Value;

    private void Visit(Action<WholeGame> play)
    {
        using var game = new WholeGame(folder).UntilReady();
        game.World.Run(1);
        play(game);
        game.World.Life.Quit();
    }

    /// <summary>
    /// The dialog may appear some time after the start, so this waits until it has text.
    /// </summary>
    private static string NoticeText(WholeGame game)
    {
        game.World.WaitFor(() => game.World.Registry.Find<ConfirmDialogView>() is { Info.Text.Length: > 0 });
        return game.World.Registry.Find<ConfirmDialogView>()!.Info.Text;
    }

    private string PathOf(string name) => Path.Combine(folder, name);

    private string PlayAndSave()
    {
        using var game = new WholeGame(folder).UntilReady();
        game.Context.DynamicData.Currency.Money.Set(7777);
        game.World.Life.Quit();
        game.End();
        return File.ReadAllText(PathOf(Last));
    }

    /// <summary>Damages one place in a save file, and returns the new text of the file.</summary>
    /// <param name="place">"(file)" is the whole file, "(entry)" before a name an entry of it. Otherwise a path in the saved life.</param>
    /// <param name="value">The new value as JSON, or null to remove the member.</param>
    private string Damage(string name, string place, string? value)
    {
        var file = JObject.Parse(File.ReadAllText(PathOf(name)));
        if (place.StartsWith("(entry)"))
        {
            file[place["(entry)".Length..]] = JToken.Parse(value!);
        }
        else if (place != "(file)")
        {
            // A save is JSON within JSON twice over: an entry of the file is a string that holds
            // the store, and an entry of the store is a string that holds the life. So both are
            // parsed here and written back from the inside out below.
            var store = JObject.Parse((string)file[SaveService.DefaultPath]!);
            var life = JObject.Parse((string)store[PersistentData.Path]!);
            var steps = place.Split('.');
            // Walks to the object that holds the last step. For
            // Environment.Environments.Home.CurrentId that is Home. The steps before the last must
            // exist, but the last may be new, like NewPart.
            var owner = steps[..^1].Aggregate(life, (part, step) => (JObject)part[step]!);
            // Removing fails the test if the member wasn't there, since the save would then be
            // undamaged.
            if (value is null)
                Assert.True(owner.Remove(steps[^1]));
            else
                owner[steps[^1]] = JToken.Parse(value);
            store[PersistentData.Path] = life.ToString(Formatting.None);
            file[SaveService.DefaultPath] = store.ToString(Formatting.None);
        }

        // A whole file is written as given, so it needn't be JSON. Its former text was parsed
        // above, so such a file can't be damaged a second time.
        var text = place == "(file)" ? value! : file.ToString();
        File.WriteAllText(PathOf(name), text);
        return text;
    }
}
