/*
 * Opens the workbench on real games and checks that its pages, entries and typed values work. Two
 * tests begin with InMidLife, which prepares a life where much is unlocked; the others use a plain
 * WholeGame or none. The broad test lets a PageWalker enter page after page and then looks into
 * its Visited list, while the rest tap known captions in a PageOnScreen. Work that takes several
 * frames goes on only while the world runs, so such tests call Run or WaitFor before they check.
 */
using Tarnwick.Graphics.Procedural;
using Tovlin.Engine.Headless;
using Tovlin.Ui.Diagnostics;

namespace Tovlin.Game.Tests.Developer;

public class WorkbenchTests
{
    [Fact]
    public void Every_developer_page_of_an_advanced_life_can_be_opened_and_closed()
    {
        using var game = InMidLife();
        // One walker serves the whole test. It remembers the pages it has read, so a page that
        // looks the same in a later walk is entered but not searched again, and Visited gathers
        // the paths of all the walks.
        var (world, walker) = (game.World, new PageWalker(game.World));
        game.Context.Services.Relations.SwitchOn();
        // These two objects give the scene pages something to show besides what the game creates.
        new SceneObject("box").Add<RoundedGraphic>();
        new SceneObject("example").Add<Tavi_ExampleComponent>();
        game.Press("ServiceInspector/ShowButton");
        walker.Walk();
        world.TapCaption("Workbench");
        walker.Walk();

        // The registry's categories are plain buttons.
        world.TapCaption("Toolbox");
        world.TapCaption("Singletons");
        // Several singletons can share a category, so the names are made distinct first.
        // Singletons with an empty category have no button to tap and are dropped.
        foreach (var category in Singleton.GetAll<Singleton.ITwSingleton>().Select(one => one.InspectedCategory).Distinct().Except([""]))
        {
            world.TapCaption(category);
            walker.Walk("/" + category);
            // The second tap closes the category, which brings the others back for the next round.
            world.TapCaption(category);
        }

        // The first argument is the larger set: the five paths must be among the visited ones,
        // which may hold many more.
        Assert.Subset(
            walker.Visited.ToHashSet(),
            new HashSet<string> { "/Cheats", "/Life/Currency/Money", "/Services/Ui service / view service/Stack", "/Windows", "/Manual" });
        Assert.Contains(walker.Visited, path => path.EndsWith("/Element A/Enter", StringComparison.Ordinal));
        game.End();
    }

    [Fact]
    public void The_workbench_finds_tools_and_fields_of_the_library()
    {
        var tools = WorkbenchFinds.Library().Select(item => item.Subject).ToHashSet();
        Assert.Subset(tools, new HashSet<object> { typeof(CountlessInt), typeof(GameSaves) });
        Assert.DoesNotContain(typeof(InspectorMainPage), tools);
        // The field is declared in the generic base class, so FieldsOf has to include inherited
        // fields.
        Assert.Contains(FieldPage.FieldsOf(typeof(FxPool<RewardFly>)), field => field.DeclaringType == typeof(Pool.Generic<RewardFly>));
    }

    [Fact]
    public void The_workbench_opens_each_window_that_the_game_never_opens()
    {
        using var game = InMidLife();
        using (var page = new PageOnScreen(new Workbench()))
        {
            page.Tap("Windows");
            foreach (var show in DeveloperEntry.Of(typeof(UnopenedWindows)))
            {
                page.Tap(show.Name);
                // The name is passed along so that a timeout tells which window did not open.
                game.World.WaitFor(() => !game.Api.Ui.IsMainScreen, 5, show.Name);
                // The window is noted at once, because some may close by themselves during the
                // next 0.8 seconds. Hide is called only if the main screen has not come back by
                // then.
                var opened = game.Api.Ui.Current;
                game.World.Run(0.8);
                if (!game.Api.Ui.IsMainScreen)
                    game.Api.Ui.Hide(opened);
                game.World.Run(0.5);
                // The name stands on both sides and so cannot cause a failure. It is there to
                // appear in the message when the second part differs.
                Assert.Equal((show.Name, TovlinViewType.MainScreenView), (show.Name, game.Api.Ui.Current));
            }

            // The code that opens these two windows also closes them, once Escape has ended its wait.
            foreach (var name in new[] { "SupportReward", "Warning" })
            {
                page.Tap(name);
                game.World.Run(1);
                // The wait has to have begun before Escape can end it, hence the second of running
                // time before the key.
                game.World.Strike(Engine.Input.Key.Escape);
                game.World.WaitFor(() => game.Api.Ui.IsMainScreen, 5, "the end of " + name);
            }
        }

        game.End();
    }

    [Fact]
    public void A_typed_value_is_written_with_return_and_bad_input_is_ignored()
    {
        using var game = new WholeGame().UntilReady();
        var cycle = game.Context.DynamicData.Cycle;
        using (var page = new PageOnScreen(new Workbench()))
        {
            page.Tap("Life", "Cycle");
            // Without a line break the text stays in the field. Even after three seconds the year
            // must not be 2030; only Return writes the date.
            page.Type("CurrentDate", "2030-05-01");
            game.World.Run(3);
            Assert.NotEqual(2030, cycle.CurrentDate.Year);
            game.World.Type("\n");
            Assert.Equal((2030, 5), (cycle.CurrentDate.Year, cycle.CurrentDate.Month));

            page.Type("DayInSeconds", "7.5\n");
            // Neither a number that is not finite nor a word may replace the 7.5 that was written
            // just before.
            page.Type("DayInSeconds", "NaN\n");
            page.Type("DayInSeconds", "long\n");
            Assert.Equal(7.5, game.Api.GetDayDuration());
        }

        game.End();
    }

    [Fact]
    public void An_entry_runs_its_routine_and_shows_the_result()
    {
        using var game = new WholeGame().UntilReady();
        using var page = new PageOnScreen(new Workbench());
        page.Tap("Library", "TwAsync", "NestedCoroutine_Test()");
        // The routine runs over several frames and reports through the log, so the world has to
        // run until the line appears.
        game.World.WaitFor(() => game.Lines.Exists(line => line.Text.EndsWith("Result: 499500", StringComparison.Ordinal)));
        page.Type("digits", "5");
        page.Tap("CalculatePi_Test()");
        Assert.Contains(page.Captions, text => text.StartsWith("= ", StringComparison.Ordinal) && text.Contains("3141"));

        // The first tap leaves the TwAsync page. UpdateAll then fails in this setting, which must
        // give exactly one error and leave the other entries of the page on the screen.
        page.Tap("TwAsync", "LocalizationCharactersManager", "UpdateAll()");
        Assert.Single(page.Errors);
        Assert.Contains("UpdateKorean()", page.Captions);
    }

    [Fact]
    public void A_scene_tool_exists_only_while_the_developer_keeps_it_in_the_scene()
    {
        using var game = new WholeGame().UntilReady();
        using (var page = new PageOnScreen(new Workbench()))
        {
            page.Tap("Library", "CrashReportTester");
            // Opening the page of a scene tool must not create the tool.
            Assert.Null(game.World.Registry.Find<CrashReportTester>());
            page.Tap("CrashReportTester", "AllTextChecker", "Put one into the scene", "UpdateAllCharacterTable()");
            // The tool fills its text some time after the tap, so the test waits for the first
            // characters.
            game.World.WaitFor(() => game.World.Registry.Find<AllTextChecker>()!.Text.Text.Length > 0);
            page.Tap("Take it out of the scene");
            Assert.Null(game.World.Registry.Find<AllTextChecker>());
        }

        game.End();
    }

    [Fact]
    public void The_level_files_of_the_digging_event_can_be_loaded()
    {
        using var game = new WholeGame().UntilReady();
        var loading = game.Api.DigEvent.LoadLevelFile();
        game.World.WaitFor(() => loading.IsCompleted);
        // A task that failed also counts as completed and would end the wait, so success is
        // checked separately.
        Assert.True(loading.IsCompletedSuccessfully);
        game.End();
    }

    /// <summary>A game whose hero is rich and has a good job and a business. Every door is open, and the calendar stands still.</summary>
    internal static WholeGame InMidLife()
    {
        // The triggers are found by the ending of their field names, so a new one called
        // "...Unlocked" is included without a change here. GetValue(null) works because they are
        // static or constant.
        var doors = typeof(GameTriggers).GetFields().Where(field => field.Name.EndsWith("Unlocked", StringComparison.Ordinal));
        var game = new WholeGame(isDevelop: true).UntilReady();
        var (services, businesses) = (game.Context.Services, game.Context.DynamicData.Business);
        doors.ToList().ForEach(door => services.Trigger.Invoke((GameTriggerType)door.GetValue(null)!, false));
        // The job has to be set first, since the next line reads the category of the current job.
        services.Work.SetWork("5_1");
        services.Work.SetMaxCategory(game.Context.DynamicData.Work.Current!.Category);
        game.Context.DynamicData.StickerPacks.ToOpen.Clear();
        services.Currency.Set(CurrencyType.Money, 1e7);
        services.Business.SetBusinessOpening(businesses.LastBusinessInfos[0].Category);
        game.Clock.Tick(15);
        // A day of 1000 seconds keeps the date from moving during the short waits of a test.
        game.Api.ChangeDaySpan(1000);
        // The daily reward opens by itself a while later. It is awaited and hidden here, or it
        // would cover the main screen in the middle of a test. The runs around Hide give the
        // window time to open and to close.
        game.World.WaitFor(() => game.Api.Ui.Current.Equals(TovlinViewType.DailyRewardWindowView), 20, "the day's present");
        game.World.Run(1);
        game.Api.Ui.Hide(TovlinViewType.DailyRewardWindowView);
        game.World.Run(1);
        // These checks guard the preparation itself, so that a broken start is reported here and
        // not as a puzzling failure of the test that uses it.
        Assert.NotEmpty(businesses.ActiveBusinesses);
        Assert.True(game.Api.Ui.IsMainScreen);
        return game;
    }
}
