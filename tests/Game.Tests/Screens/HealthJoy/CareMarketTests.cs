/*
 * Plays courses and the sale of health and joy treats in a headless game, mainly through taps on
 * scene objects found by name. xUnit creates the class anew for each case, so a test starts with
 * its own ready game and Dispose ends it. A test sets the state it needs through services or
 * straight in DynamicData, runs the world so that the views catch up, taps, and then compares data
 * with what the views show. Where no run stands between an act and its assert, the change has to
 * happen within the call itself.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Screens.HealthJoy;

/// <summary>Takes courses, and buys care for health and joy, by taps.</summary>
public sealed class CareMarketTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    /// <summary>
    /// Reads the live balance each time, so a test has to copy it to a local before it spends
    /// anything.
    /// </summary>
    private double Tickets => game.Context.DynamicData.Currency.Tickets.Value;

    public void Dispose() => game.End();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_course_can_be_started_sped_up_with_tickets_and_finished(bool isSavedBeforeTheNoticeIsRead)
    {
        game.Api.Ftue.UnlockFtue("EducationUnlocked");
        game.World.Run(3);
        game.Enter(PropertyType.Education);
        var education = game.Context.DynamicData.Education;

        // The second course can't begin yet: its window only says what is missing.
        game.World.Run(1);
        game.World.Tap("edu_2/SoftButton");
        game.World.Tap("EducationConfirmDialogView/Start");
        game.World.Tap("EducationConfirmDialogView/Cancel");
        Assert.Null(education.Current);

        game.World.Run(1);
        game.World.Tap("edu_1/SoftButton");
        game.World.Tap("EducationConfirmDialogView/Start");
        game.World.Run(1);
        Assert.True(game.World.Root.Find("edu_1/TimeTextContainer")!.IsActive);
        // The button of the same card opens the dialog again, now for a running course, and that
        // is when the ticket button is tapped.
        game.World.Tap("edu_1/SoftButton");
        var tickets = Tickets;
        game.World.Tap("EducationConfirmDialogView/SpeedUpTicket");
        if (isSavedBeforeTheNoticeIsRead)
            game.Api.HardSave();
        // One equality covers both cases. After a save the level is already 1 while the notice is
        // still open; without a save it is not, and only the accept below brings it to 1.
        Assert.Equal(isSavedBeforeTheNoticeIsRead, education.CompletedLevel == 1);
        game.TapWords(Text("ui.button.accept"));
        game.World.WaitFor(() => education.CompletedLevel == 1 && !game.Context.Services.ConfirmDialog.IsViewActive);
        game.World.Run(1);
        Assert.True(game.World.Root.Find("edu_1/Check")!.IsActive);
        // The price is one ticket in both cases, so finishing the course early through the save
        // must not charge a second time.
        Assert.Equal(tickets - 1, Tickets);

        game.World.Strike(Key.Escape);
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen);
    }

    [Fact]
    public void The_dialog_of_a_course_counts_its_last_months_and_closes_when_it_ends()
    {
        // The course is started and its dialog shown through the services, which passes by the
        // screen with its cards.
        var (services, course) = (game.Context.Services, game.Context.StaticData.Education.Repository.List[3]);
        services.Education.StartEducation(course);
        services.EducationConfirmDialog.Show(course, null, null);
        game.World.Run(1);
        // Leaves exactly one month: of a course of 12, for example, 11 are skipped. The label is
        // read without a run in between, so the open dialog has to follow the call at once, and
        // with the singular "month".
        services.Education.SpeedUp(course.Duration - 1);
        Assert.Equal("Either way, 1 month sooner", game.World.Registry.Find<EducationConfirmDialogView>()!.Skipped.Text);
        services.Education.SpeedUp(1);
        game.World.Run(1);
        Assert.False(services.EducationConfirmDialog.IsViewActive);
    }

    [Theory]
    [InlineData(20, "20 days left")]
    [InlineData(400, "asks for it")]
    public void The_dialog_of_a_course_shows_the_days_that_an_old_hero_has_left(int days, string note)
    {
        (game.Context.DynamicData.Cycle.Work, game.Context.DynamicData.Cycle.CurrentDate) = (false, new(2030, 4, 10));
        // The days are counted from a fixed date with the cycle switched off, so that the run
        // below can't use up a day and turn 20 into 19.
        game.Context.DynamicData.PlayerInfo.LifeTimeLeft = TimeSpan.FromDays(days);
        game.Context.Services.EducationConfirmDialog.Show(game.Context.StaticData.Education.Repository.List[0], null, null);
        game.World.Run(1);
        Assert.Contains(note, game.World.Registry.Find<EducationConfirmDialogView>()!.Wanted.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void A_treat_is_paid_once_and_has_a_cooldown()
    {
        game.Context.Services.Trigger.Invoke(GameTriggers.HealthJoyUnlocked, true);
        game.World.Run(6);
        // Makes room for a treat to raise the value; the wait further down relies on this drop.
        game.Context.Services.Health.AddValue(-50);
        game.Context.Services.Currency.Set(CurrencyType.Money, 10_000);

        // The heart sticks out of the bar, and is the part that players tap.
        var heart = game.Context.DynamicData.MainScreen.View!.TopBar.Health.Icon.Placement.CanvasBounds();
        // A quarter of the width from the left edge: a heart from 100 to 140 is tapped at 110,
        // left of its centre.
        game.World.TapAt(new(heart.XMin + (heart.Width / 4), heart.Center.Y));
        game.World.Run(1);
        game.World.Tap("health_2/ButtonBuy");
        Assert.False(game.World.Root.Find("health_2/ButtonBuy")!.IsActive);
        // The expected number comes from the game's data, so a new balance doesn't break the test.
        // Only the start of the label is compared, which leaves open what follows the number.
        var rest = game.Context.StaticData.HealthJoy.HealthStorePrototype.Get("health_2")!.Cooldown;
        Assert.StartsWith($"{rest}", game.World.Root.Find("health_2/ButtonCooldown")!.GetInChildren<Label>()!.Text);

        // The gain need not be there at the moment of the tap, so the test waits for it instead of
        // reading the value once.
        game.World.WaitFor(() => game.Context.DynamicData.Health.Value.Value > 55, 4, "health to rise");

        // The button still looks as it did when there was enough money, but it must not sell anything.
        game.Context.Services.Currency.Set(CurrencyType.Money, 10);
        game.World.Tap("health_3/ButtonBuy");
        // A sale would have started the cooldown of this treat, so zero shows that nothing was
        // sold.
        Assert.Equal(TimeSpan.Zero, game.Context.Services.HealthJoyStore.GetCooldownInterval(
            game.Context.StaticData.HealthJoy.HealthStorePrototype.Get("health_3")!));

        // The refused purchase leads to the shop instead. It has to be closed before the joy page
        // can be used.
        game.World.WaitFor(() => game.Api.Ui.Current == TovlinViewType.NewIapShopView);
        game.World.Run(1);
        game.World.Tap("NewIapShopView/CloseButton");
        game.World.Run(1);
        game.Context.Services.HealthJoyScreen.ShowJoy();
        game.World.Run(1);
        game.World.Tap("joy_1/ButtonBuy");
        game.World.Tap("HealthJoyScreenView/CloseButton");
        game.World.WaitFor(() => game.Api.Ui.IsMainScreen);
    }

    [Fact]
    public void A_treat_that_rests_is_not_sold_even_if_its_card_still_has_the_price()
    {
        game.Context.DynamicData.Cycle.Work = false;
        game.Context.Services.Currency.Set(CurrencyType.Money, 10_000);
        // Keeps the card from being redrawn after the first purchase. Otherwise the buy button
        // would give way to the cooldown and the second tap would test nothing.
        game.Context.Services.HealthJoyScreen.DisableUpdate = true;
        game.Context.Services.HealthJoyScreen.ShowJoy();
        game.World.Run(1);
        game.World.Tap("joy_2/ButtonBuy");
        game.World.Run(1);
        // Noted after the first purchase, so an equal amount at the end means that the second tap
        // cost nothing.
        var money = game.Context.DynamicData.Currency.Money.Value;
        game.World.Tap("joy_2/ButtonBuy");
        game.World.Run(1);
        Assert.Equal((money, true), (game.Context.DynamicData.Currency.Money.Value, game.World.Root.Find("joy_2/ButtonCooldown")!.IsActive));
    }

    [Fact]
    public void The_card_of_the_free_treat_is_updated_every_day()
    {
        game.Context.DynamicData.Cycle.Work = false;
        var health = game.Context.DynamicData.Health;
        health.Value.Value = health.MaxValue;
        game.Context.Services.HealthJoyScreen.ShowHealth();
        game.World.Run(1);
        // The same label object is kept for both asserts, so the open card itself must change, not
        // a new one.
        var line = game.World.Registry.FindAll<HealthJoyScreenView>().Single().AdNode.Info!;
        Assert.Equal(Text("health_joy_store.full"), line.Text);
        health.Value.Value = 50;
        // The day is passed by hand while the cycle is off. The assert follows at once, so the day
        // has to rewrite the label itself.
        game.Api.PassDay();
        Assert.NotEqual(Text("health_joy_store.full"), line.Text);
    }

    [Fact]
    public void Health_bought_on_the_last_day_of_a_month_prevents_the_loss_of_lifetime()
    {
        var (data, health) = (game.Context.DynamicData, game.Context.DynamicData.Health.Value);
        game.Context.Services.Trigger.Invoke(GameTriggers.HealthJoyUnlocked, true);
        game.World.Run(6);
        game.Context.Services.Currency.Set(CurrencyType.Money, 10_000);
        (data.Cycle.Work, data.Cycle.CurrentDate, data.Cycle.LastMonth) = (false, new(2030, 2, 28), 2);
        // One point under the border is just enough to count as low health, which the illness
        // check below confirms.
        health.Value = game.Context.StaticData.GeneralSettings.LifetimeLowHealthBorder - 1;
        game.World.Tap(data.MainScreen.View!.TopBar.Health.Button.Object);
        game.World.Run(1);
        game.World.Tap("health_2/ButtonBuy");
        Assert.True(game.Context.Services.PlayerInfo.IsIll);
        // Noted while he still counts as ill, so the turn of the month has something to spare him
        // from. 2030 is no leap year: the day after 28 February is 1 March, hence the month 3, and
        // the time of death must not have moved.
        var end = data.PlayerInfo.AgeDeathTime;
        game.Api.PassDay();
        Assert.Equal((3, end), (data.Cycle.CurrentDate.Month, data.PlayerInfo.AgeDeathTime));
    }

    [Fact]
    public void The_market_that_a_warning_opens_covers_the_dialog_below_and_answers_no_question()
    {
        var (ui, services, rating) = (game.Api.Ui, game.Context.Services, game.Context.DynamicData.RateUs);
        game.World.Run(6);
        services.RateUsDialog.Show();
        game.World.Run(1);
        var health = game.Context.DynamicData.Health;
        (health.IsWarning, health.LastLowPoint, health.Value.Value) = (true, 30, 20);
        // The present value of 20 lies under the last low point of 30, which gives the warning its
        // reason. The call is not awaited, because the player's answer comes only with the next
        // tap.
        services.Warnings.TryShowLowJoyHealthWarning(PropertyType.Health).Forget();
        game.TapWords(Text("button_title_increase_health"));
        game.World.Run(1);
        // The dialog is still open below and no rating was recorded, so opening the market has not
        // counted as an answer to it.
        Assert.Equal((true, false), (services.RateUsDialog.IsViewActive, rating.HasBeenRated));
        Assert.False(game.World.CanTap(game.World.Root.Find("RateUsDialog/RateButton")!));
        // With the market gone, the button that could not be reached a moment ago has to take a
        // tap again.
        game.World.Tap("HealthJoyScreenView/CloseButton");
        game.World.Tap("RateUsDialog/RateButton");
    }
}
