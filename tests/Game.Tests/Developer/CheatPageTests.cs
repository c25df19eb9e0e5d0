/*
 * Drives the developer's cheat page as a user would, by typing and tapping, and checks what that
 * does to a running game. A test starts a WholeGame, waits until it is ready, opens the page with
 * OpenCheats and then acts through Run or page.Tap. The results are read from the game's
 * DynamicData, its preferences or the page's list of errors. Money is compared with an earlier
 * reading, and the world has to run for a few seconds before the new sum is read.
 */
using Newtonsoft.Json.Linq;

namespace Tovlin.Game.Tests.Developer;

public class CheatPageTests
{
    [Fact]
    public void The_command_line_changes_the_life_and_rejects_bad_input()
    {
        using var game = new WholeGame().UntilReady();
        using var page = OpenCheats();
        var state = game.Context.DynamicData;
        var before = Money(game);
        // 500 - 50 gives the 450 expected below. The tolerance of 20 leaves room for the two
        // commands with a capital or a leading space, which could add 7 + 7 = 14, and for what the
        // life itself earns or spends meanwhile.
        Run(page, "m 500", "m -50", "M 7", " m 7");
        game.World.Run(4);
        Assert.Equal(before + 450, Money(game), tolerance: 20);

        var job = state.Work.All.First(work => work.Value.Level == 2).Key;
        // The last automatic story is requested, so it must stay uncompleted while the first one
        // counts as completed. The two checks below can hold together only if there are at least
        // two such stories.
        var story = state.StoryEvents.AutoStories[^1].Id;
        Run(page, "w " + job, "d from a friend", "s " + story);
        Assert.Equal(2, state.Work.Current!.Level);
        Assert.Equal("from a friend", CrossPromoDeeplinkManager.DeepLinkId);
        Assert.DoesNotContain(story, state.StoryEvents.CompletedStories);
        Assert.Contains(state.StoryEvents.AutoStories[0].Id, state.StoryEvents.CompletedStories);
        Assert.Empty(page.Errors);

        // Six bad commands must leave six errors, one for each, which works because the list was
        // empty just before. "NaN" is among them because .NET parses it as a valid double, so a
        // plain number check would let it into the balance.
        Run(page, "m", "m lots", "m NaN", "l no such tongue", "o nothing", "t nothing");
        Assert.Equal(6, page.Errors.Count());
        Assert.DoesNotContain("tongue", game.World.Preferences.GetText("current_language"));
    }

    [Fact]
    public void The_command_line_sets_the_speed_grants_rewards_and_repeats_a_tutorial()
    {
        using var game = new WholeGame().UntilReady();
        using var page = OpenCheats();
        var state = game.Context.DynamicData;
        // The line break sends the command with the Return key, whereas Run sends it with the
        // button, so both ways are covered.
        page.Type("Cheat Command Line", "time 40\n");
        Assert.Equal(40, state.Cycle.DayInSeconds);
        // Only the first value is accepted. Zero and negative lengths leave the day at 5000
        // seconds.
        Run(page, "time 5000", "time 0", "time -2");
        Assert.Equal(5000, state.Cycle.DayInSeconds);

        var before = Money(game);
        // One command can hold several rewards, split by semicolons: 70 + 5 = 75. A day now lasts
        // 5000 seconds, so the four seconds below are less than a thousandth of a day, and the sum
        // can be compared without a tolerance.
        Run(page, "r MoneyReward:70;MoneyReward:5", "l de");
        game.World.Run(4);
        Assert.Equal(before + 75, Money(game));
        Assert.Equal("de", game.World.Preferences.GetText("current_language"));

        // The blank relation goes to the end of the list, so that RemoveLast returns this very one
        // after the button has filled its values, and takes it out of the life again.
        state.Relation.Relations.Add(new());
        page.Tap("RelationStats");
        var friend = TwGeneral.RemoveLast(state.Relation.Relations);
        Assert.Equal((100, 100, 100), (friend.Joy, friend.Affinity, friend.Energy));

        // The tutorial is marked as done first. Otherwise the check that it is no longer completed
        // would pass without the command doing anything.
        state.Tutorial.TutorialsDone.Add("education");
        Run(page, "t education");
        Assert.False(game.Context.Services.Tutorial.TutorialIsCompleted("education"));
        Assert.True(state.Tutorial.IsTutorialRun);
        game.End();
    }

    [Fact]
    public void Every_button_of_the_cheat_page_works()
    {
        using var game = new WholeGame().UntilReady();
        using var page = OpenCheats();
        var state = game.Context.DynamicData;
        var start = state.Cycle.CurrentDate;
        // A year of 365 or 366 days and a month of 30 or 31 days give between 395 and 397 days.
        page.Tap("Skip a year", "Skip month");
        Assert.InRange((state.Cycle.CurrentDate - start).Days, 395, 397);

        page.Tap("Copy Dynamic Data");
        // JObject.Parse throws on text that is not a JSON object, so this checks the format of the
        // copied text as well as the presence of the date.
        Assert.NotNull(JObject.Parse(tavi.CopyPasteBuffer)["Cycle"]!["CurrentDate"]);

        page.Tap("SwitchDummyAd()", "ApplyNextWork()");
        Assert.True(state.Ad.IsDummyWatch);
        Assert.NotNull(state.Work.Current);

        var before = Money(game);
        page.Tap("MultyplyAddTest");
        game.World.Run(4);
        Assert.InRange(Money(game) - before, 2900, 9000);

        // The order matters at the end: ApplyAllWorks comes before another ApplyNextWork, and the
        // level must still be the highest one. Asking for the next job at the top therefore keeps
        // the hero there.
        page.Tap("Add money 1000", "Remove money 100", "Add happiness 5", "Remove happiness 5", "Add health 5", "Remove health 5",
            "Skip month simulated", "Increase age by 1", "SignInToGamePlatform()", "UnlinkBalance()", "ShowBanner", "RelationStats",
            "ApplyAllWorks()", "ApplyNextWork()", "OverflowTest", "ShowAdsTestingView()");
        Assert.Equal(state.Work.All.Values.Max(work => work.Level), state.Work.Current!.Level);
        Assert.Contains(page.Captions, caption => caption.Contains("last paid"));
        game.World.Run(4);
        game.End();
    }

    [Theory]
    [InlineData("o1", OfferType.Money, typeof(SingleOfferWindowView))]
    [InlineData("o", OfferType.DoubleMoney, typeof(DoubleOfferWindowView))]
    [InlineData("b", OfferType.StarterPack, typeof(StarterPackOfferWindowView))]
    public void The_command_line_shows_an_offer_by_its_id(string word, OfferType type, Type window)
    {
        using var game = new WholeGame().UntilReady();
        using var page = OpenCheats();
        // The ID is looked up in the static data by type, so the test survives a change of IDs but
        // throws if no offer of that type is left.
        Run(page, $"{word} {game.Context.StaticData.Offers.Repository.List.First(offer => offer.Type == type).ID}");
        game.World.Run(1);
        Assert.IsType(window, game.World.Registry.Find<OfferWindow>());
        game.End();
    }

    [Fact]
    public void Saved_games_are_listed_and_the_name_of_the_save_is_restored_even_after_a_failure()
    {
        using var game = new WholeGame().UntilReady();
        var folder = Directory.CreateTempSubdirectory("saves");
        var saves = new GameSaves { SavesFolder = folder.FullName };
        // Two files are put into the folder by hand, and only the JSON one may be listed. The name
        // in the list is the file name without its extension.
        File.WriteAllText(Path.Combine(folder.FullName, "rich_global_save.json"), "");
        File.WriteAllText(Path.Combine(folder.FullName, "notes.txt"), "");
        saves.CreateSave("poor");
        Assert.Equal("rich_global_save", Assert.Single(saves.Saves).Name);
        saves.SetSelected(0);
        // The path of the selected save, a file, now serves as the folder. Nothing can be created
        // below a file, so the next CreateSave throws, and the check after it shows that the
        // global path is back at its default even then.
        saves.SavesFolder = saves.SelectedSave!;
        Assert.Throws<IOException>(() => saves.CreateSave("poor"));
        Assert.Equal(SaveService.DefaultPath, game.Context.Services.Save.GlobalDataPath);
        folder.Delete(recursive: true);
    }

    [Fact]
    [Trait("Category", "Pictures")]
    public void Picture()
    {
        using var game = new WholeGame().UntilReady();
        using var page = OpenCheats();
        page.Tap("Unload Unused Assets");
        page.Picture("cheats");
    }

    private static double Money(WholeGame game) => game.Context.DynamicData.Currency.Money.Value;

    /// <summary>
    /// Needs a game that is already running. The caller owns the returned page and has to dispose
    /// it.
    /// </summary>
    private static PageOnScreen OpenCheats()
    {
        var main = new InspectorMainPage();
        main.Load();
        var page = new PageOnScreen(main);
        page.Tap("Cheats");
        return page;
    }

    /// <summary>
    /// Types and sends the commands one by one, since they share a single field and the next text
    /// would replace one that had not been sent.
    /// </summary>
    private static void Run(PageOnScreen page, params string[] commands)
    {
        foreach (var command in commands)
        {
            page.Type("Cheat Command Line", command);
            page.Tap("<Book>");
        }
    }
}
