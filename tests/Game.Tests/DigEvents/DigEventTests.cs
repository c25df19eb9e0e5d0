/*
 * Plays the digging event in a whole game and checks the board, tools, chests, depth prizes,
 * tasks, shop, periods and level texts. The constructor starts a game on a temporary folder and a
 * hand-set clock; Restart ends it and starts another on the same two, so what survives must have
 * been saved. Most tests switch the event on with SwitchOn, open the board with Dive, then hit
 * cells and let game time run before asserting. Level data has to be given to SwitchOn, before the
 * board opens.
 */
using Tovlin.Engine.Headless;
using Tovlin.Game.Tests.Monetization;

namespace Tovlin.Game.Tests.DigEvents;

public sealed class DigEventTests : IDisposable
{
    private const string Sand = "2000;2000;2000;2000;2000;2000";
    private const string Rock = "1000;1000;1000;1000;1000;1000";

    /// <summary>
    /// Hours in these tests count from this midnight. The clock starts at hour 14, and the period
    /// running then ends at hour 54.
    /// </summary>
    private static readonly DateTime Monday = new(2027, 3, 1);

    private readonly string folder = Directory.CreateTempSubdirectory("tovlin-dive").FullName;
    private readonly ManualDeviceClock clock = new(Monday.AddHours(14));
    /// <summary>
    /// Restart replaces this, so a view, task or service fetched earlier belongs to the ended game
    /// and must be fetched again.
    /// </summary>
    private WholeGame game;

    public DigEventTests() => game = new WholeGame(folder, clock).UntilReady();

    public void Dispose()
    {
        // The game ends before its folder is deleted, since the folder holds its saved state.
        game.End();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_player_can_dig_the_whole_level_even_with_a_restart_and_starts_again_in_the_next_period()
    {
        game.SwitchOn().Dive();
        Assert.Equal((20, "1m"), (game.Count(DigCodes.Knife), game.BoardView.DepthText.Text));
        game.Api.DigEvent.AddResource(DigCodes.Knife, 200);
        DigTo(7, col: 0);
        game.Use("Bomb", 6, 0);
        DigTo(14, col: 0);
        var harpoons = game.Count(DigCodes.Harpoon);
        game.Api.DigEvent.AddResource(DigCodes.Harpoon, 1);
        game.Use("Drill", 7, 0);
        // One harpoon was added and the drill spends one, so the count comes out even; the upper
        // bound allows for one more being found on the way.
        Assert.InRange(game.Count(DigCodes.Harpoon), harpoons, harpoons + 1);

        var before = (game.Board.PrintRows(), game.Board.Depth, game.Count(DigCodes.Knife), game.Count(Diving.Fish));
        Restart().Dive();
        Assert.Equal(before, (game.Board.PrintRows(), game.Board.Depth, game.Count(DigCodes.Knife), game.Count(Diving.Fish)));

        DigTo(120, col: 0);
        Assert.Equal(10, game.Event.DepthRewardStatuses.Values.Count(status => status == DigEventDepthRewardStatus.Ready));

        // Hour 14 + 41 = 55 is past the end at 54: the event rests, but its board is kept. Another
        // 24 hours give 79, inside the next period, and only then is the board gone.
        game.Wait(hours: 41);
        Assert.Equal((false, true), (game.Event.IsActive, game.Board.HasBoard));
        game.Wait(hours: 24);
        Assert.Equal((true, false), (game.Event.IsActive, game.Board.HasBoard));
        Assert.Empty(game.Context.DynamicData.GamePause.PausedSystems);
        game.Dive();
        Assert.Equal((1, 20, 0), (game.Board.Depth, game.Count(DigCodes.Knife), game.Count(Diving.Fish)));
    }

    [Fact]
    public void A_tool_marks_the_cells_that_it_will_hit()
    {
        game.SwitchOn($"{Sand}\n1000;10000;8004;1000;1000;1000\n{Rock}\n{Rock}").Dive();
        game.Api.DigEvent.AddResource(DigCodes.Bomb, 1);
        game.Use("Bomb", 5, 1);
        Assert.Equal(1, game.Count(DigCodes.Bomb));
        // This cell lies below a closed row and can't be reached, so the hit costs no knife.
        game.Hit(7, 5);
        Assert.Equal(20, game.Count(DigCodes.Knife));

        game.Hit(6, 1);
        game.World.Tap("DigEventWindowView/Bomb");
        game.World.Input.ReportDown(game.Middle(1, 0));
        game.World.Run(0.1);
        // The bomb reaches two steps, counted along rows and columns. Around row 1, column 0 that
        // leaves 2 cells in row 0, 3 in row 1, 2 in row 2 and 1 in row 3, together 8; the rest
        // falls off the left edge.
        Assert.Equal(8, Highlighted());

        // The tool is used where the finger lets go, not where it has pressed.
        game.World.Input.ReportMove(game.Middle(6, 1));
        game.World.Input.ReportUp(game.Middle(6, 1));
        game.World.Step();
        Assert.Equal(0, Highlighted());
        game.World.Run(2);
        Assert.Equal((0, 4, 2), (game.Count(DigCodes.Bomb), game.Count(Diving.Fish), game.Count(DigCodes.Harpoon)));
        // A 0 is an open cell. Around row 6, column 1 the bomb opens columns 0 to 3, then 0 and 2,
        // then 1. The chest in the middle row was hit too but needs more hits, so it still prints
        // 1.
        Assert.Contains("000011\n010111\n101111", game.Board.PrintRows(), StringComparison.Ordinal);

        game.Use("Drill", 0, 5);
        Assert.Equal((1, 19), (game.Count(DigCodes.Harpoon), game.Count(DigCodes.Knife)));
        // The drill clears the whole column from row 0 down; the last row is left out of the
        // check. The 19 knives show that neither tool costs one: only the plain hit on row 6 did.
        Assert.All(game.Board.ActiveRows().SkipLast(1), row => Assert.Equal(0, row[5].Lives));

        int Highlighted() => game.Board.ActiveRows().SelectMany(row => row).Count(cell => cell.ToolHighlight!.Object.IsActive);
    }

    [Fact]
    public void A_board_without_a_reachable_cell_opens_its_top_rows()
    {
        game.SwitchOn();
        (game.Event.LastRowIndex, game.Event.DestroyedCells) = (86, null);
        // The state set just above is deep in the level with no dug cells recorded, so nothing
        // open leads downwards. If the board did not open its top rows, DigTo would fail after 400
        // taps.
        game.Api.DigEvent.AddResource(DigCodes.Knife, 20);
        game.Dive();
        DigTo(83, col: 0);
        Assert.False(game.BoardView.IntroText.Object.ActiveSelf);
    }

    [Fact]
    public void A_chest_pays_each_find_once_despite_quick_taps_and_reopening()
    {
        game.SwitchOn($"10000;2000;2000;2000;2000;2000\n{Rock}").Dive();
        game.Hit(6, 0, rest: 0);
        game.Hit(6, 0, rest: 0);
        game.Press("DigEventWindowView/CloseButton");
        Assert.Equal((20, 1, 2), Tools());
        game.Dive().Hit(6, 0);
        // The third hit adds exactly the 3 knives of the entry 5003 in the default chests, and
        // bombs and harpoons stay as they were, so reopening pays nothing a second time.
        Assert.Equal(((23, 1, 2), 0), (Tools(), game.Cell(6, 0).Lives));
    }

    [Fact]
    public void A_game_that_ends_during_a_movement_keeps_the_find_and_the_open_cells()
    {
        game.SwitchOn().Dive();
        // The rest is cut short while the board still moves, when 13 rows exist at once.
        game.Hit(6, 1, rest: 0.56);
        Assert.Equal(13, game.Board.PrintRows().Split('\n').Length);
        game.Hit(5, 3, rest: 0);
        // Skips 7 characters, six cells and the line break: the top row is on its way out and does
        // not come back after the restart.
        var rows = game.Board.PrintRows()[7..];
        Assert.Equal(rows, Restart().Dive().Board.PrintRows());
        // Two hits cost 2 knives and the find brings 2. It must be in the count although the game
        // ended right after the hit.
        Assert.Equal(20 - 2 + 2, game.Count(DigCodes.Knife));
    }

    [Fact]
    public void A_reward_for_depth_is_paid_once_even_if_the_period_ends_meanwhile()
    {
        game.SwitchOn(Sand).Dive();
        var tickets = game.Context.DynamicData.Currency.Tickets.Value;
        game.Hit(6, 0);
        game.Hit(7, 0);
        var prize = game.World.Registry.FindAll<DigEventDepthRewardView>().Single(element => element.Ready.IsActive);
        game.World.Tap(prize.Object);
        // Pressed again straight after the tap, while the first payment may still be under way.
        // The default depth reward is 3 tickets at depth 2, so a double payment would show as 6.
        prize.Button.Press();
        // Hour 14 + 65 = 79 lies in the next period, which starts with no depth rewards recorded.
        game.Wait(hours: 65);
        game.World.Run(3, 0.2);
        Assert.Equal(tickets + 3, game.Context.DynamicData.Currency.Tickets.Value);
        Assert.Empty(game.Event.DepthRewardStatuses);
    }

    [Fact]
    public void Who_closes_the_board_right_after_his_last_hit_still_gets_the_prize_for_the_new_depth()
    {
        game.SwitchOn(Sand).Dive().Hit(6, 0);
        // Leaves exactly one knife whatever the count was: with 19 left it adds -18.
        game.Api.DigEvent.AddResource(DigCodes.Knife, 1 - game.Count(DigCodes.Knife));
        game.Hit(7, 0, rest: 0.1);
        game.Press("DigEventWindowView/CloseButton");
        game.Dive();
        Assert.Equal((0, "2m"), (game.Count(DigCodes.Knife), game.BoardView.DepthText.Text));
        Assert.Single(game.World.Registry.FindAll<DigEventDepthRewardView>(), prize => prize.Ready.IsActive);
    }

    /// <summary>
    /// From hour 14, 39 hours lead to 53, just before the end at 54, and 41 lead to 55, just after
    /// it. 67 lead to 81, in the period that ends 72 hours later at 126; its knives are 0 because
    /// the new board has not been opened yet. 185 lead to 199, just past the end at 198. Going back
    /// 30 hours changes nothing.
    /// </summary>
    [Theory]
    [InlineData(39, true, 20, 54)]
    [InlineData(41, false, 0, 54)]
    [InlineData(67, true, 0, 126)]
    [InlineData(185, false, 0, 198)]
    [InlineData(-30, true, 20, 54)]
    public void After_a_restart_the_event_is_in_the_right_period(int hoursLater, bool isActive, int knives, int endHour)
    {
        game.SwitchOn().Dive();
        Restart(hoursLater);
        Assert.Equal((isActive, knives, Monday.AddHours(endHour)), (game.Event.IsActive, game.Count(DigCodes.Knife), game.Event.EndTime));
        Assert.Equal(isActive, game.Context.Services.MainScreenService.View!.DigEventButton.Object.IsActive);
    }

    [Fact]
    public void Setting_the_clock_back_does_not_restart_a_period_and_a_death_ends_the_event()
    {
        game.SwitchOn().Dive().Hit(6, 0);
        // The results fit a game time that adds steps forward and ignores steps back. Here it goes
        // from 14 to 34 and stays there, so the period and its 19 knives remain.
        Restart(hoursLater: 20).Wait(hours: -20);
        Assert.Equal((true, 19), (game.Event.IsActive, game.Dive().Count(DigCodes.Knife)));
        // 34 + 25 = 59 is past the end at 54, although the clock itself shows only 39 and then 19.
        // The 24 hours added below give 83, in the next period.
        Restart(hoursLater: 25).Wait(hours: -20);
        Assert.False(game.Event.IsActive);
        Restart(hoursLater: 24).Dive();
        game.BeginNewLife();
        Assert.False(game.Board.IsViewActive);
        Assert.False(Restart().Event.IsEnabled);
    }

    [Fact]
    public void Progress_of_a_task_counts_on_to_its_next_stage_and_is_saved()
    {
        game.SwitchOn();
        Dig(12);
        game.Dive().Press("TasksButton");
        game.TapWords("Collect");
        // The first stage takes 10 of the 12 digs and the other 2 count towards the 35 of the
        // next, so 33 more complete it. The 5 extra knives are the collected reward.
        Assert.Equal((25, "2/35"), (game.Count(DigCodes.Knife), Digs().Progress.ProgressString));
        Restart();
        Assert.Equal((1, "2/35"), (Digs().Index, Digs().Progress.ProgressString));
        Assert.Equal(0, TaskOf(nameof(DigEventApplyWork)).Progress.Current);
        Assert.True(TaskOf(nameof(DigEventLogin)).Ready);
        Dig(33);
        Assert.True(Digs().Ready);

        // Looks the task up on each call, because the restart in the middle of the test replaces
        // the game and its tasks.
        DigEventTaskDynamicEntity Digs() => TaskOf(nameof(DigEventDigCount));

        // Sends only the event of a dig, so no knife is spent and no find mixes into the counts.
        void Dig(int times) => Array.ForEach(new int[times], _ => game.Context.Events.DigMiniGame.OnDig.OnNext(default));
    }

    [Fact]
    public void Each_task_of_the_digging_event_counts_only_its_own_event()
    {
        var (events, services) = (game.SwitchOn().Context.Events, game.Context.Services);
        (string Counter, Action Happen)[] cases =
        [
            (nameof(DigEventDigCount), () => events.DigMiniGame.OnDig.OnNext(default)),
            (nameof(DigEventDigChestCount), () => events.DigMiniGame.OnChest.OnNext(default)),
            (nameof(DigEventBankCashbackCount), () => events.Bank.OnCashbackClaimed.OnNext(50)),
            (nameof(DigEventBankDepositCount), () => events.Bank.OnSetDeposit.OnNext(default)),
            (nameof(DigEventPlayMonths), () => events.Cycle.MonthObservable.OnNext(Monday)),
            (nameof(DigEventSkipWork), () => events.Work.OnWorkExperienceSpeedUp.OnNext(null)),
            (nameof(DigEventApplyWork), () => services.Work.SetWork("1_3")),
            (nameof(DigEventWatchAd), () => Array.ForEach([AdType.INTERSTITIAL, AdType.REWARDED], events.Ad.OnAdWatch.OnNext)),
            (nameof(DigEventCompleteQuests), () => events.Goal.GoalCompleted.OnNext(default)),
            (nameof(DigEventUpgradeBusinessCount), () => events.Business.OnStar.OnNext(new())),
            (nameof(DigEventStoryEnd), () => events.Story.OnStoryEnd.OnNext(new(new()))),
            (nameof(DigEventApplyTransportCount), () => Apply(PropertyType.Transport)),
            (nameof(DigEventApplyClothesCount), () => Apply(PropertyType.Clothes)),
            (nameof(DigEventApplyRelationsCount), () => Apply(PropertyType.Relations)),
            (nameof(DigEventApplyFoodCount), () => Apply(PropertyType.Food)),
            (nameof(DigEventApplyHomeCount), () => Apply(PropertyType.Home)),
        ];
        foreach (var (counter, happen) in cases)
        {
            // Gives each case fresh tasks; otherwise progress from the cases before it would count
            // as moved.
            services.DigEvent.EventNewData();
            happen();
            var moved = game.Event.Tasks!.Where(task => task.Progress.Current != task.Progress.Start);
            // Exactly one task may move, and by 1: the cashback of 50 counts as one claim, and of
            // the two adverts only one kind counts.
            Assert.Equal([(counter, 1)], moved.Select(task => (task.Prototype.Task, task.Progress.Current)));
        }

        void Apply(PropertyType type) => events.Properties.OnAnyPropertyChanged.OnNext(new("1", type));
    }

    [Fact]
    public void An_open_task_opens_the_page_where_it_is_done()
    {
        game.SwitchOn();
        // Leaves a single task in the list, so the button path below can only mean that one.
        game.Event.Tasks!.RemoveAll(task => task.ProgressManager is not DigEventApplyWork);
        game.Dive().Press("TasksButton");
        game.Press("TaskTemplate/Button", rest: 1);
        Assert.Equal((true, false), (game.Context.Services.WorkScreen.IsViewActive, game.Board.IsViewActive));
        game.Context.Services.Work.SetWork("1_3");
        Assert.True(game.Event.Tasks!.Single().Ready);
    }

    [Fact]
    public void Every_task_opens_the_right_page_and_closes_the_board()
    {
        game.SwitchOn().Context.Services.Trigger.Invoke(GameTriggers.BusinessUnlocked, false);
        // Keeps the full list, since the loop replaces the tasks of the event with a filtered copy
        // on each pass.
        var tasks = game.Event.Tasks!;
        (string Counter, ViewType Screen)[] ways =
        [
            (nameof(DigEventDigChestCount), TovlinViewType.MiniGamesWindowView),
            (nameof(DigEventBankDepositCount), TovlinViewType.BankScreenView),
            (nameof(DigEventUpgradeBusinessCount), TovlinViewType.BusinessesScreenView),
            (nameof(DigEventApplyHomeCount), TovlinViewType.EnvironmentScreenWindowView),
            (nameof(DigEventCompleteQuests), TovlinViewType.MainScreenView),
            (nameof(DigEventPlayMonths), TovlinViewType.MainScreenView),
        ];
        foreach (var (counter, screen) in ways)
        {
            game.Event.Tasks = tasks.FindAll(task => task.Prototype.Task == counter);
            game.Dive().Press("TasksButton");
            game.Press("TaskTemplate/Button", rest: 1.5);
            // The counter stands on both sides only so that a failure names the task.
            Assert.Equal((counter, screen, false), (counter, game.Api.Ui.Current, game.Board.IsViewActive));
            // The next pass opens the board from the main screen, so any other page has to go
            // first.
            if (!game.Api.Ui.IsMainScreen)
                game.Api.Ui.Hide(screen);
        }
    }

    [Fact]
    public void The_shop_of_the_event_sells_for_fish_for_adverts_and_for_real_money()
    {
        game.SwitchOn().Dive().Api.DigEvent.AddResource(Diving.Fish, 15);
        game.Press("DigEventWindowView/ShopButton");
        Buy(Lots()[1].BuyButton);
        Buy(Lots()[1].BuyButton);
        // Two purchases take 15 - 7 = 8 fish and bring 30 - 20 = 10 knives, so one costs 4 and
        // gives 5.
        Assert.Equal((7, 30), (game.Count(Diving.Fish), game.Count(DigCodes.Knife)));

        game.Context.DynamicData.Currency.Tickets.Set(0);
        // Two of three uses are gone, so the purchase by advert takes the last one and the stock
        // text turns into a countdown.
        game.Event.ShopLotUseCount["dig_lot_2"] = 2;
        Buy(Lots()[0].BuyButton);
        game.Press("PracticeAdvertView/Done");
        game.World.Run(2, 0.2);
        Assert.StartsWith("00:00:2", Stock(), StringComparison.Ordinal);
        Assert.True(TaskOf(nameof(DigEventWatchAd)).Ready);
        // Moves the clock by nothing but runs 31 seconds, longer than the countdown of under 30
        // that is left.
        game.Wait(hours: 0);
        Assert.Equal("3/3", Stock());

        Buy(game.Seen<DigEventShopOfferView>()!.BuyButton);
        game.Pay();
        game.World.Run(3, 0.2);
        Assert.Equal((75, 5, 5), Tools());

        string Stock() => Lots()[0].UseCountText.Text;

        List<DigEventShopLotView> Lots() => [.. game.Seen<DigEventShopWindowView>()!.Object.GetAllInChildren<DigEventShopLotView>()];

        void Buy(UIButton button)
        {
            game.World.Tap(button.Object);
            game.World.Run(0.6, 0.1);
        }
    }

    [Fact]
    public void A_lot_without_a_reward_is_logged_and_not_sold()
    {
        game.SwitchOn().Dive();
        var lots = game.Context.StaticData.DigEvent.ShopRepository.List.FindAll(row => row is { Type: not "Offer", Tab: "Fish" });
        lots[0].Rewards = [];
        game.Press("DigEventWindowView/ShopButton");
        // RemoveAll counts the line and takes it out of the log in one step.
        Assert.Equal(1, game.Lines.RemoveAll(line => line.Text == "[RewardServiceBase] Reward prototype is null."));
        Assert.Equal(lots.Count - 1, game.Seen<DigEventShopWindowView>()!.Object.GetAllInChildren<DigEventShopLotView>().Count());
    }

    [Fact]
    public void Without_a_knife_nothing_is_dug_and_the_player_is_offered_tools()
    {
        // Takes away the 20 knives that the first opening of the board has just given.
        game.SwitchOn().Dive().Api.DigEvent.AddResource(DigCodes.Knife, -20);
        game.Hit(6, 0);
        game.Answer("OK");
        game.World.Run(1);
        Assert.Equal((1, true), (game.Cell(6, 0).Lives, game.Context.Services.DigEventToolsOfferWindow.IsViewActive));
    }

    [Fact]
    public void Bad_numbers_in_the_text_of_a_level_are_skipped()
    {
        // The empty line and the line of bare separators give no row. The x is logged and left
        // out, which makes its row one number shorter.
        Assert.Equal([[1, 2, 3], [4, 6]], DigEventHub.Parse("1;2;3\r\n\n4; x ;6\n;;"));
        Assert.Single(game.Lines, line => line.Text == "CSV parse warning: cannot parse 'x' to int");
        Assert.Equal(
            [(0, null), (5, "10"), (0, "2:3")],
            DigEventHub.ParseDepthRewards("5:A:10; deep:B:2:3").Select(entry => (entry.Depth, entry.RewardPrototype?.Value)));
        // A closing semicolon leaves an empty entry, which is refused, whereas a depth that is no
        // number, as in the entry above, just becomes 0.
        Assert.Throws<FormatException>(() => DigEventHub.ParseDepthRewards("5:A:10;"));
    }

    /// <summary>
    /// The second cell text has letters O in place of zeros. In the last level column 0 is a hole
    /// in rows 2 and 3, and the upper one is named.
    /// </summary>
    [Theory]
    [InlineData($"{Sand}\n0;2000;2OOO;2000;2000;2000", "Level, row 2: \"2OOO\" is no valid cell")]
    [InlineData($"{Sand}\n{Sand}\n0;2000", "Level, row 3 has 2 cells instead of 6")]
    [InlineData($"{Sand}\n0;1000;0;0;0;0\n0;1000;1000;1000;1000;1000", "Level, row 2: a hole lies above a hole")]
    public void The_data_check_names_the_wrong_row_of_a_level(string level, string problem)
    {
        game.Context.StaticData.DigEvent.DataList[0].Level = level;
        Assert.Contains($"DigEventData, harbour: {problem}", Assets.DataCheck.Run(game.Context).Problems);
    }

    private (int Knives, int Bombs, int Harpoons) Tools() =>
        (game.Count(DigCodes.Knife), game.Count(DigCodes.Bomb), game.Count(DigCodes.Harpoon));

    private DigEventTaskDynamicEntity TaskOf(string counter) => game.Event.Tasks!.Single(task => task.Prototype.Task == counter);

    private void DigTo(int depth, int col)
    {
        for (var taps = 0; game.Board.Depth < depth; taps++)
        {
            // Fails with the board printed instead of looping forever when a column can't be dug
            // any further.
            Assert.True(taps < 400, $"stuck at {game.Board.Depth}:\n{game.Board.PrintRows()}");
            game.DigDown(col);
            // The next hit picks its cell by row, so it waits until the board has no more rows to
            // move up.
            game.World.WaitFor(() => !game.Board.IsLastAndPrelastConnected());
        }

        game.World.Run(1.5, 0.1);
    }

    /// <summary>
    /// Quits and ends the running game before the clock moves, so the hours pass with no game
    /// running, then starts a new one from the same folder. The offline income dialog is hidden
    /// because it would lie over the buttons that tests press next.
    /// </summary>
    private WholeGame Restart(int hoursLater = 0)
    {
        game.World.Life.Quit();
        game.End();
        clock.UtcNow += TimeSpan.FromHours(hoursLater);
        game = new WholeGame(folder, clock).UntilReady().Quiet();
        game.World.Run(1, 0.1);
        game.Context.Services.OfflineIncomeDialog.ForceHide();
        return game;
    }
}
