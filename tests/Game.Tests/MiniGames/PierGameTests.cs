/*
 * Tests the slot machine, the money gun and the digging game inside a running game, mostly through
 * taps. The main concern is payment: a prize must arrive once, and in the right life, even if a
 * window closes, a save happens or a death comes in between. Open reaches a game through the list
 * of mini-games, and Spin builds on it to start a spin with a forced outcome. Tests with a death
 * call BeginNewLife and then AssertFreshStart, which checks that nothing of the old life is left
 * on the screen or in the balance.
 */
using R3;
using Tovlin.Engine.Headless;
using Tovlin.Engine.Tests.Pictures;
using Tovlin.Game.Tests.Monetization;

namespace Tovlin.Game.Tests.MiniGames;

/// <summary>The slot machine, the money gun and the old harbour, played by taps.</summary>
public sealed class PierGameTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady().At("3_6");

    private Services Services => game.Context.Services;

    private DynamicData Data => game.Context.DynamicData;

    public void Dispose() => game.End();

    /// <summary>
    /// Compares the simulated winnings with the simulated bets. The draws are random, so the share
    /// may differ by 0.025 either way: 0.895 to 0.945 passes for the ordinary machine, and 1.125 to
    /// 1.175 for the lucky one.
    /// </summary>
    [Theory]
    [InlineData(false, 0.92)]
    [InlineData(true, 1.15)]
    public void The_slot_machine_returns_the_expected_share_of_the_bets(bool isLucky, double share)
    {
        Services.Slots.SetMultiplier(2);
        Services.Slots.RunTest(100_000, 1000, isLucky);
        Assert.InRange(Services.Slots.WinMoney / Services.Slots.LooseMoney, share - 0.025, share + 0.025);
    }

    [Fact]
    public void Every_win_of_the_slot_machine_is_more_than_the_bet()
    {
        var config = game.Context.StaticData.Slots.Config!;
        // Covers the ordinary rolls and those for ads, but not the jackpots. The comparison below
        // is strict, so a multiplier of exactly 1 fails.
        var wins = config.Rolls.Concat(config.AdRolls).Where(roll => roll.IsWin && !roll.IsJackpot);
        Assert.All(wins, roll => Assert.True(roll.Multiplier > 1));
    }

    [Theory]
    [InlineData("gift", 24)]
    [InlineData("jackpot", 60)]
    [InlineData("nothing", 24)]
    public void The_reels_stop_on_the_drawn_symbols(string outcome, int rate)
    {
        Spin(outcome);
        game.World.Run(3.4, 1.0 / rate);
        var reels = game.World.Root.GetAllInChildren<SlotColumnV3>();
        // Turns the texture offset of a reel into an index among eight symbols. An offset of 0.25
        // gives (0.5 - 0.25) * 8 = 2, the third symbol, and the cast drops any fraction.
        var shown = reels.Select(reel => reel.iconId[(int)((0.5f - reel.SlotImage.TextureOffset.Y) * 8)]).ToList();
        Assert.Equal(Data.Slots.PredictedRollResult.Select(symbol => symbol.ID), shown);
        // A winning outcome must show the same symbol on all reels, and "nothing" must show at
        // least two different ones.
        Assert.Equal(outcome != "nothing", shown.TrueForAll(id => id == shown[0]));
    }

    /// <summary>
    /// Ends the same winning spin in four ways. Closing and clearing must pay without a press on
    /// the button, while after a save the button is still pressed, which would reveal a second
    /// payment.
    /// </summary>
    [Theory]
    [InlineData("claim")]
    [InlineData("close")]
    [InlineData("clear")]
    [InlineData("save")]
    public void A_win_is_paid_once_however_the_spin_ends(string way)
    {
        Spin("gift");
        var won = 0.0;
        var money = Data.Currency.Money;
        // Adds up the prize at each win event, so a repeated event would double the sum. Six bets
        // have to equal the 0.6 salaries expected below, which makes the bet a tenth of the
        // salary.
        game.Context.Events.Slots.OnWin.Subscribe(_ => won += 6 * Data.Slots.CurrentBet);
        // Stopped before the balance is read, so that the prize alone should account for the
        // difference.
        Data.GameApi.Stop();
        var before = money.Value;
        if (way == "close")
            Services.SlotsScreen.DoHide().Forget();
        else if (way == "clear")
            game.Api.Ui.Hide(TovlinViewType.SlotsWindowView);
        else if (way == "save")
            game.Api.HardSave();
        if (way is "claim" or "save")
            game.Press("Buttons");
        game.World.Run(5);
        var prize = 0.6 * Data.Work.Salary;
        Assert.Equal((1, SpinState.None), (Data.Slots.TotalSpinsCount, Data.Slots.SpinState));
        Assert.Equal(prize, won, 1);
        Assert.Equal(before + prize, money.Value, 1);
        // Input must be enabled again, or the player would be stuck after the spin.
        Assert.True(game.World.Input.Enabled);
    }

    /// <summary>
    /// Leaving by the button, by a cleared window or by a save followed by the button must give the
    /// same total.
    /// </summary>
    [Theory]
    [InlineData("Apply")]
    [InlineData("clear")]
    [InlineData("save")]
    public void The_money_gun_pays_consecutive_shots_with_a_growing_amount_once(string way)
    {
        Open("MoneyGun");
        game.Shoot(10);
        if (way == "clear")
            game.Api.Ui.Hide(TovlinViewType.MoneyGunWindowView);
        else if (way == "save")
            game.Api.HardSave();
        if (way != "clear")
            game.Press("Apply");
        var factors = game.Context.StaticData.GeneralSettings.money_gun_k;
        var (share, growth) = (factors[0], factors[1]);
        // The exponent starts at 1, so even the first shot is multiplied by the growth. With a
        // share of 0.1 and a growth of 2, the first three shots would pay 0.2, 0.4 and 0.8
        // salaries.
        Assert.Equal(Enumerable.Range(1, 10).Sum(shot => Data.Work.Salary * share * Math.Pow(growth, shot)), Data.MoneyGun.TotalEarnedMoney, 2);
    }

    [Fact]
    public void A_visit_to_the_money_gun_without_a_shot_does_not_count()
    {
        Open("MoneyGun");
        game.World.Run(20);
        game.Press("MoneyGunWindowView/Close");
        // The upper limit leaves three seconds for opening and closing the window on top of the 20
        // that are run.
        Assert.InRange(Data.MoneyGun.SpentTime, 20, 23);
        Assert.Equal(0, Data.MoneyGun.TotalSpentTime);
    }

    [Theory]
    [InlineData(24)]
    [InlineData(60)]
    public void A_pause_ends_the_row_of_shots_and_an_empty_gun_does_not_shoot(int rate)
    {
        Open("MoneyGun");
        game.Shoot(3);
        // The row still stands after 5.8 seconds and is over 0.6 seconds later, so its time limit
        // must lie in between at both frame rates.
        game.World.Run(5.8, 1.0 / rate);
        Assert.Equal(3, Services.MoneyGunScreen.TapCount);
        game.World.Run(0.6, 1.0 / rate);
        (Data.MoneyGun.Energy, Data.MoneyGun.MaxEnergy) = (1, 1);
        Assert.Equal(0, Services.MoneyGunScreen.TapCount);
        // One unit of energy is left, so only the first of the three taps may count.
        game.Shoot(3);
        Assert.Equal(1, Services.MoneyGunScreen.TapCount);
    }

    [Fact]
    public void The_bar_of_the_empty_gun_stays_inside_its_panel_while_it_grows()
    {
        Open("MoneyGun");
        var view = game.World.Root.GetInChildren<MoneyGunWindowView>()!;
        // Makes the gun refuse the tap below, which sets off the growth of the bar.
        view.CanTap = false;
        var bar = view.ProgressBar.Placement;
        var (row, widest) = (bar.Object.Parent!, 1f);
        game.Shoot(1);
        for (var frame = 0; frame < 30; frame++)
        {
            // All bounds are converted into the space of the row, since rectangles from different
            // parents could not be compared.
            var place = bar.TransformBoundsTo(row.Placement);
            Assert.False(place.Overlaps(row.Children[0].Placement.TransformBoundsTo(row.Placement)), "the bar covers its sign");
            Assert.True(place.XMax < row.Parent!.Placement.TransformBoundsTo(row.Placement).XMax, "the bar leaves its panel");
            // Keeps the largest scale of the thirty frames, because the last frame alone would not
            // show how far the bar has grown.
            widest = Math.Max(widest, bar.LocalScale.X);
            game.World.Step();
        }

        Assert.Equal(1.1f, widest, 0.02f);
    }

    [Theory]
    [InlineData(24)]
    [InlineData(60)]
    public void Automatic_shots_get_faster_up_to_a_limit_and_stop_when_the_gun_is_empty(int rate)
    {
        Open("MoneyGun");
        var view = game.World.Root.GetInChildren<MoneyGunWindowView>()!;
        view.StartRoutine(view.AutoTap());
        // These are running totals after 1, 1 11/12, 3 1/12 and 4 seconds, so the steps in between
        // are 3, 5, 12 and 12 shots. The odd fractions are whole numbers of frames at both rates:
        // 11/12 of a second is 22 frames at 24 and 55 at 60.
        Assert.Equal([3, 8, 20, 32], [ShotsAfter(1), ShotsAfter(11 / 12.0), ShotsAfter(7 / 6.0), ShotsAfter(11 / 12.0)]);

        (Data.MoneyGun.Energy, Data.MoneyGun.MaxEnergy) = (1, 1);
        // One unit of energy allows one more shot after the 32, however long the routine goes on.
        Assert.Equal(33, ShotsAfter(2.5));

        // Returns the total count, not the shots of this interval, so the order of the calls
        // matters.
        int ShotsAfter(double seconds)
        {
            game.World.Run(seconds, 1.0 / rate);
            return Services.MoneyGunScreen.TapCount;
        }
    }

    /// <summary>
    /// The death comes at the start of the spin, in the middle, or after the 3.4 seconds at which
    /// the test of the reels reads the symbols.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2.5)]
    [InlineData(5)]
    public void A_spin_that_a_death_interrupts_is_settled_once_in_the_old_life(double secondsIntoSpin)
    {
        Spin("jackpot");
        var wins = 0;
        game.Context.Events.Slots.OnWin.Subscribe(_ => wins++);
        game.World.Run(secondsIntoSpin);
        game.BeginNewLife();
        // The one win event shows that the spin was settled. The zero count and the starting
        // jackpot show that the next life begins without it.
        Assert.Equal((1, 0, SpinState.None), (wins, Data.Slots.TotalSpinsCount, Data.Slots.SpinState));
        Assert.Equal(game.Context.StaticData.Slots.Config!.StartJackpot, Data.Slots.Jackpot);
        AssertFreshStart();
    }

    [Fact]
    public void Money_from_the_gun_is_paid_to_the_old_life()
    {
        Open("MoneyGun");
        game.Shoot(10);
        // Counted from after the shots, so the one payment must be caused by the death.
        var payments = 0;
        game.Context.Events.MoneyGun.OnCollect.Subscribe(_ => payments++);
        game.BeginNewLife();
        Assert.Equal((1, 0, 0), (payments, Data.MoneyGun.EarnedMoney, Data.MoneyGun.TotalEarnedMoney));
        AssertFreshStart();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    public void A_level_finished_just_before_a_death_pays_nothing_in_the_next_life(double secondsAfterLastFind)
    {
        // Set before the game opens, because taps during the tutorial lead to the next hint
        // instead of digging.
        Data.DigMiniGame.IsTutorialFinished = true;
        Open("DigGame");
        // Digs just the cells that hold crystals, which is enough to finish a level.
        Data.DigMiniGame.CurrentLevelData!.Crystals.SelectMany(crystal => crystal.Cells).ToList().ForEach(game.Dig);
        game.World.Run(secondsAfterLastFind);
        game.BeginNewLife();
        Assert.Equal((false, 0), (Services.DigGame.IsActiveGame(), Data.DigMiniGame.TotalChestCount));
        AssertFreshStart();
    }

    [Fact]
    public void Every_level_of_the_digging_game_can_be_finished_and_pays()
    {
        Open("DigGame");
        SkipHints();
        // Gives enough shovels for all levels, so that the loop cannot stall on an empty supply.
        Services.DigGame.AddEnergy(100);
        List<string> told = [];
        while (Data.DigMiniGame.CurrentLevelData is { } level)
        {
            level.Crystals.SelectMany(crystal => crystal.Cells).ToList().ForEach(game.Dig);
            level.Prototype.Rewards.ForEach(_ => TakeReward());
            // A level that did not give way to the next would keep the loop running, so this fails
            // at once instead.
            Assert.NotSame(level, Data.DigMiniGame.CurrentLevelData);
        }

        // The text of a level comes with each of its rewards.
        Assert.Equal(new[] { 1, 2, 2, 3, 4, 4, 5, 5 }.Select(level => $"<color=#0C2461>{Text($"dig.level.{level}.done")}</color>"), told);
        Assert.Equal((5, false), (Data.DigMiniGame.TotalChestCount, Services.MiniGamesScreen.IsViewActive));

        void TakeReward()
        {
            // One dialog appears for each reward. The text of the level is the part after the last
            // line break, and the press confirms the dialog so that the next one can come.
            game.World.WaitFor(() => Services.ConfirmDialog.IsViewActive, 10);
            told.Add(game.World.Registry.Find<ConfirmDialogView>()!.Info.Text.Split("<br>")[^1]);
            game.Press("Buttons");
        }
    }

    [Fact]
    public void A_finished_level_that_was_not_paid_yet_pays_at_the_next_visit_even_after_the_time_limit()
    {
        Data.DigMiniGame.IsTutorialFinished = true;
        Open("DigGame");
        Data.DigMiniGame.CurrentLevelData!.Crystals.SelectMany(crystal => crystal.Cells).ToList().ForEach(game.Dig);
        // The window is closed right after the last find, before the reward is taken, and the time
        // limit is moved into the past only then.
        game.Api.Ui.Hide(TovlinViewType.DigGameWindowView);
        Data.DigMiniGame.CurrentEvent!.EndDate = 0;
        game.World.Run(4);
        game.Press("DigGame");
        game.Press("Buttons", rest: 2);
        // The visit pays the one level and then the event is over, so the late payment does not
        // reopen it.
        Assert.Equal((1, false), (Data.DigMiniGame.TotalChestCount, Services.DigGame.IsActiveGame()));
    }

    [Theory]
    [InlineData("TicketButton")]
    [InlineData("AdButton")]
    public void Paid_shovels_can_be_used_even_if_the_time_limit_has_passed(string way)
    {
        Data.DigMiniGame.IsTutorialFinished = true;
        Data.Currency.Tickets.Set(1);
        Open("DigGame");
        // Uses up all shovels, so the ten that are awaited below come from the ticket or the ad
        // alone.
        Services.DigGame.SpentEnergy(Data.DigMiniGame.EnergyCount);
        game.Api.DigGame.ApplyEnergyAd();
        game.World.Run(1);
        // The time runs out while the dialog is open, three seconds before the player chooses how
        // to pay.
        Data.DigMiniGame.CurrentEvent!.EndDate = DigGameService.Now;
        game.World.Run(3);
        game.World.Tap($"AdTicketsDialogView/{way}");
        game.World.WaitFor(() => Data.DigMiniGame.EnergyCount == 10, 60);
        game.World.Run(60);
        game.Dig(new(3, 0));
        Assert.Equal(9, Data.DigMiniGame.EnergyCount);

        // The extra time is not endless: a dig still works a minute after the purchase, but the
        // event is over after this tick.
        game.Clock.Tick(300);
        game.World.Run(2);
        Assert.False(Services.DigGame.IsActiveGame());
    }

    [Fact]
    public void Taps_during_the_tutorial_only_lead_to_the_next_hint()
    {
        Open("DigGame");
        var lesson = game.World.Root.GetInChildren<SmallTutorialView>()!;
        game.World.WaitFor(() => lesson.SkipButton.Object.IsActive, 3, "the first hint");
        var shovels = Data.DigMiniGame.EnergyCount;
        // Each tap must replace one hint by the next in this order, and the fourth tap ends the
        // tutorial.
        foreach (var hint in new[] { "goals", "energy", "levels", "board" })
        {
            Assert.Equal(Text($"dig_game.hint.{hint}"), lesson.text.Text);
            game.Dig(new(1, 1));
            game.World.Run(0.2);
        }

        Assert.Equal((shovels, true), (Data.DigMiniGame.EnergyCount, Data.DigMiniGame.IsTutorialFinished));
        // The same cell can be dug now because the four taps before did not open it. This one
        // costs a shovel.
        game.Dig(new(1, 1));
        Assert.Equal(shovels - 1, Data.DigMiniGame.EnergyCount);
    }

    [Fact]
    public void Opened_cells_are_saved_and_none_can_be_opened_without_a_shovel()
    {
        Data.DigMiniGame.IsTutorialFinished = true;
        Open("DigGame");
        // Leaves enough for a single dig, so the first cell opens and the second stays closed.
        Services.DigGame.SpentEnergy(24);
        game.Dig(new(3, 0));
        game.Dig(new(3, 1));
        // Writes the collected save as JSON and reads it back, so the check sees only what really
        // gets stored.
        var saved = Newtonsoft.Json.JsonConvert.SerializeObject(Services.Save.Collect().DigMiniGame);
        var level = Newtonsoft.Json.JsonConvert.DeserializeObject<DigGameContainer.Persistent>(saved)!.CurrentEvent!.CurrentLevel;
        Assert.Equal((false, true), (level.IsClosed(new(3, 0)), level.IsClosed(new(3, 1))));
    }

    [Fact]
    [Trait("Category", "Pictures")]
    public void Pictures()
    {
        // The outcome is forced so that the three pictures show a winning spin at its start, after
        // 3 seconds and after 4.5 seconds.
        Spin("money");
        Picture("slots-1");
        game.World.Run(3);
        Picture("slots-2");
        game.World.Run(1.5);
        Picture("slots-3");
        game.Press("Buttons", rest: 2);
        Services.SlotsScreen.Hide();
        game.World.Run(1);
        Picture("list");
        game.Press("MoneyGun");
        game.Shoot(45);
        Picture("gun");
        game.Press("Apply");
        game.Press("DigGame", rest: 2);
        Picture("dig-1");
        SkipHints();
        foreach (var cell in new DigCell[] { new(1, 1), new(2, 1), new(3, 3), new(0, 2) })
            game.Dig(cell);
        game.World.Run(1.5);
        Picture("dig-2");
    }

    /// <summary>
    /// Only the daily reward dialog may be open in a new life. The upper limit of 1,000 would
    /// catch, for example, the 10,000 that Spin adds.
    /// </summary>
    private void AssertFreshStart()
    {
        Assert.DoesNotContain(Services.List.OfType<BaseScreenService2>(), page => page.IsViewActive);
        var dialogs = Services.List.OfType<BaseDialogService>().Where(dialog => dialog.IsViewActive);
        Assert.All(dialogs, dialog => Assert.IsType<DailyRewardWindowService>(dialog));
        Assert.InRange(Data.Currency.Money.Value, 0, 1000);
        Assert.True(game.World.Input.Enabled);
    }

    private void Picture(string name) => game.World.Save($"game-{name}");

    private void Open(string button)
    {
        Services.MiniGamesScreen.Show();
        game.Press(button);
    }

    /// <summary>
    /// The money comes first so that the bet can be paid, and the outcome is forced before the
    /// press that draws it. The method returns while the reels still turn, so the caller decides
    /// what happens to the spin.
    /// </summary>
    private void Spin(string outcome)
    {
        Services.Currency.Add(CurrencyType.Money, 10_000, true);
        Open("Slots");
        Data.Slots.ForceRollID = outcome;
        game.Press("SpinButton");
    }

    private void SkipHints()
    {
        while (!Data.DigMiniGame.IsTutorialFinished)
            game.Press("SkipButton", rest: 0.1);
    }
}
