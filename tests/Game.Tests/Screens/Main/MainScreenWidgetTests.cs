/*
 * Checks single widgets of the main screen: bars, marks, boost icons, the money label, the tap
 * area and the buttons for the speed of time. The calendar is often paused first, because passing
 * days would change money, health and joy while a widget is being watched. Values are then set
 * through services or in the data, and the world runs until the widget has followed. Things that
 * pulse or glide are sampled over many short runs, since one look could fall between two beats or
 * miss a jump.
 */
using System.Numerics;
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Screens.Main;

/// <summary>The small things on the main screen: what they show, and what a tap on them does.</summary>
public sealed class MainScreenWidgetTests : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    private MainScreenView View => game.Context.DynamicData.MainScreen.View!;

    private DynamicData Data => game.Context.DynamicData;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(30, false, "30")]
    [InlineData(29, true, "29")]
    [InlineData(12, true, "12")]
    public void The_heart_pulses_while_health_is_low(float health, bool beats, string text)
    {
        // The health bar is hidden until this trigger, so it comes before the value.
        game.Context.Services.Trigger.Invoke(GameTriggers.HealthJoyUnlocked, true);
        game.World.Run(1);
        View.TopBar.UpdateHealthValue(health);
        game.World.Run(0.9);
        Assert.Equal(text, View.TopBar.Health.Slider.Text!.Text);
        var largest = 0f;
        // Looks 20 times within 0.6 seconds and keeps the largest size, so that a beat isn't
        // missed. The limit is 30, which itself doesn't beat.
        for (var i = 0; i < 20; i++)
        {
            game.World.Run(0.03);
            largest = Math.Max(largest, View.TopBar.Health.Icon.Placement.LocalScale.X);
        }

        Assert.Equal(beats, largest > 1.05f);
    }

    [Fact]
    public void On_payday_the_salary_rises_from_the_bar_of_the_month()
    {
        game.Context.Services.TimeManagement.SetTimeSpeed(TimeState.Pause);
        var text = View.WorkIncomeProgress.Text!;
        // The resting place, kept before the payday because the text is moved away from it and
        // must return.
        var home = text.Placement.LocalPosition;
        while (Data.Cycle.CurrentDate.Day != 1)
            game.Api.PassDay();
        game.World.Run(0.9);
        Assert.Equal(($"+<sprite name=Money>{CurrencyUtils.Display(Data.Work.Salary)}", 1), (text.Text, text.Alpha));
        Assert.True(text.Placement.LocalPosition.Y > home.Y);
        game.World.Run(1.5);
        // After 2.4 seconds in all the text is invisible and exactly at home again, ready to rise
        // from the same place next month.
        Assert.Equal((home, 0), (text.Placement.LocalPosition, text.Alpha));
    }

    [Theory]
    [InlineData(60, true, false)]
    [InlineData(2, true, true)]
    [InlineData(1, false, true)]
    public void The_screen_has_a_red_edge_when_the_next_month_may_be_the_end(float health, bool hasChance, bool isRed)
    {
        game.Context.Services.TimeManagement.SetTimeSpeed(TimeState.Pause);
        game.World.Run(1);
        (Data.Health.LastChance, Data.Health.Value.Value) = (hasChance, health);
        game.World.Run(2.5);
        Assert.Equal(isRed, View.Danger.Alpha > 0.4f);

        // LastChance stays as the case has set it, so health alone must be enough to clear the
        // edge.
        Data.Health.Value.Value = 60;
        game.World.Run(2.5);
        Assert.Equal(0, View.Danger.Alpha);
    }

    [Fact]
    public void The_bar_of_the_month_starts_again_without_running_back()
    {
        game.Context.Services.TimeManagement.SetTimeSpeed(TimeState.Pause);
        var fullest = 0f;
        // The last day of January fills the bar and the next day begins a new month, the one
        // moment when the bar has to go down.
        foreach (var date in new DateTime[] { new(2030, 1, 31), new(2030, 2, 1) })
        {
            Data.Cycle.CurrentDate = date;
            game.Context.Events.Cycle.DayDoneObservable.OnNext(date);
            // Forgets the full bar of 31 January, so the maximum compared below comes from 1
            // February alone.
            fullest = 0;
            for (var i = 0; i < 10; i++)
            {
                game.World.Run(0.05);
                fullest = Math.Max(fullest, View.WorkIncomeProgress.Slider!.Fraction);
            }
        }

        // February 2030 has 28 days, so its first day fills 1/28, about 0.036. A bar gliding back
        // from full would have been caught at a much higher value.
        Assert.Equal(1 / 28f, fullest, 0.001f);
    }

    [Theory]
    [InlineData(TimeState.Pause, false)]
    [InlineData(TimeState.Normal, true)]
    public void The_heartbeat_stops_while_the_calendar_stands_still(TimeState time, bool beats)
    {
        game.Context.Services.TimeManagement.SetTimeSpeed(time);
        game.World.Run(1);
        // Health is low enough for the alarm in both cases, so only the speed of time can make the
        // difference.
        Data.Health.Value.Value = 2;
        var brightest = 0f;
        // Watches for 40 × 0.1 = 4 seconds, so a standing calendar has to keep the alarm dim all
        // that time.
        for (var i = 0; i < 40; i++)
        {
            game.World.Run(0.1);
            brightest = Math.Max(brightest, View.TopBar.Health.Alarm.Alpha);
        }

        Assert.Equal(beats, brightest > 0.5f);
    }

    [Theory]
    [InlineData(301, false)]
    [InlineData(300, true)]
    public void Low_money_is_shown_in_red_and_pulses(double money, bool isLow)
    {
        game.Context.Services.TimeManagement.SetTimeSpeed(TimeState.Pause);
        game.World.Run(1);
        Data.Income.Total = -100;
        game.Context.Services.Currency.Set(CurrencyType.Money, money);
        game.World.Run(0.2);
        Assert.Equal(isLow, ((Panel)View.TopBar.ShopButton.UiBg!.Image!).Look == View.TopBar.MoneyBgLowSprite);
        Assert.Equal(isLow, View.TopBar.Money.Placement.LocalScale.X > 1.01f);
    }

    [Fact]
    public void The_joy_bar_does_not_jump_when_more_joy_comes_during_its_animation()
    {
        game.Context.Services.TimeManagement.SetTimeSpeed(TimeState.Pause);
        game.Context.Services.Trigger.Invoke(GameTriggers.HealthJoyUnlocked, true);
        game.Context.Services.Joy.SetValue(20);
        game.World.Run(1);
        game.Context.Services.Joy.AddValue(60);
        game.World.Run(0.1);
        var shown = Shown();
        // The bar is on its way from 20 to 80. A value in this range shows that it has left the
        // start and hasn't arrived, so the next change comes in the middle of the animation.
        Assert.InRange(shown, 21, 60);

        game.Context.Services.Joy.AddValue(2);
        game.World.Run(0.05);
        // The new animation must go on from what is shown. Less would be a step back, and more
        // than 15 points in 0.05 seconds a jump.
        Assert.InRange(Shown(), shown, shown + 15);
        game.World.Run(1);
        Assert.Equal(82, Shown(), 2);

        // The slider holds a part of the maximum; this turns it back into points of joy.
        float Shown() => View.TopBar.Joy.Slider.Value * Data.Joy.MaxValue;
    }

    [Fact]
    public void A_full_joy_bar_stays_full_while_maximum_and_joy_grow()
    {
        game.Context.Services.TimeManagement.SetTimeSpeed(TimeState.Pause);
        game.Context.Services.Trigger.Invoke(GameTriggers.HealthJoyUnlocked, true);
        game.Context.Services.Joy.SetValue(100);
        game.World.Run(1);
        // Raises the maximum and the joy together, from 100 to 150. If the bar saw the new maximum
        // first, it would drop to 100/150, about 0.67.
        game.Api.PlayerLife.ApplyMaxJoyReward(50);
        // Looks after every single step, since a drop could last just one frame.
        for (var i = 0; i < 20; i++)
        {
            game.World.Step();
            Assert.Equal(1, View.TopBar.Joy.Slider.Value, 2);
        }

        game.World.Run(1);
        Assert.Equal("150", View.TopBar.Joy.Slider.Text!.Text);
    }

    [Fact]
    public void The_mark_on_the_door_to_the_games_depends_on_the_shovels()
    {
        var mark = View.MiniGameContent.Alert.Content!;
        game.Api.DigGame.StartNewDigGame(["level_1"], 600, show: false);
        // Spends whatever energy the new game begins with, so the test doesn't depend on that
        // number. The mark must then be off although the door is unlocked.
        game.Api.DigGame.SpentEnergy((int)Data.DigMiniGame.EnergyCount);
        game.Context.Services.Trigger.Invoke(GameTriggers.DigGameUnlocked, true);
        game.World.Run(0.5);
        Assert.False(mark.ActiveSelf);
        game.Api.DigGame.AddEnergy(9);
        game.World.Run(0.5);
        Assert.True(mark.ActiveSelf);
        game.Api.DigGame.SpentEnergy((int)Data.DigMiniGame.EnergyCount);
        game.World.Run(0.5);
        Assert.False(mark.ActiveSelf);
    }

    [Fact]
    public void The_calendar_stands_still_while_the_store_is_busy()
    {
        game.Api.Ui.Show(TovlinViewType.IapWaitWindowView, new()).Forget("waiting for the store");
        // The window gets time to open before the day is noted, so a day that ends meanwhile
        // doesn't spoil the comparison.
        game.World.Run(1.5);
        var day = Data.Cycle.CurrentDate;
        // At normal speed about one day passes each second, so five seconds would show a calendar
        // that still runs.
        game.World.Run(5);
        Assert.Equal(day, Data.Cycle.CurrentDate);
        game.Api.Ui.Hide(TovlinViewType.IapWaitWindowView);
        game.World.Run(4);
        Assert.NotEqual(day, Data.Cycle.CurrentDate);
    }

    [Fact]
    public void Taps_on_the_home_pay_except_for_very_quick_ones()
    {
        // On a running calendar a payday could add money between the taps.
        game.Context.Services.TimeManagement.SetTimeSpeed(TimeState.Pause);
        game.Context.Services.MainScreenService.ActivateTapArea();
        game.World.Run(1.5);
        var beside = new Vector2(-260, 100);
        var start = Data.Currency.Money.Value;
        game.World.TapAt(beside);
        // No time passes between these two taps, so only one pays: the gain equals one salary.
        // After a pause of 0.2 seconds a tap pays again, which makes two salaries in all.
        game.World.TapAt(beside);
        var one = Data.Currency.Money.Value - start;
        Assert.Equal(Data.Work.ModifiedSalary, one, 3);
        game.World.Run(0.2);
        game.World.TapAt(beside);
        Assert.Equal(start + (2 * one), Data.Currency.Money.Value, 3);
    }

    [Fact]
    public void The_speed_of_time_can_be_changed_only_with_permission()
    {
        game.Context.Services.Trigger.Invoke(GameTriggers.IapShopButtonUnlocked, false);
        // Without permission the button leads through a dialog to the shop, and closing the shop
        // must leave the speed as it was.
        game.World.Tap("TimeManagement/Buy");
        game.World.Run(0.5);
        game.World.Tap("ConfirmDialogView/Buttons");
        game.World.Tap("NewIapShopView/CloseButton");
        game.World.Run(0.5);
        Assert.Equal(TimeState.Normal, Data.TimeManagement.CurrentState);

        game.Context.Services.TimeManagement.MakeTimedAvailable(600);
        // Ten seconds each: about one day a second at normal speed and two when sped up. The
        // ranges leave room for a day that has already begun when the button is tapped.
        Assert.InRange(DaysIn("Pause"), 0, 1);
        Assert.InRange(DaysIn("Normal"), 9, 11);
        Assert.InRange(DaysIn("SpeedUp"), 18, 21);

        int DaysIn(string button)
        {
            game.World.Tap("TimeManagement/Content/" + button);
            // Noted after the tap, so days from the previous speed aren't counted.
            var from = Data.Cycle.CurrentDate;
            game.World.Run(10);
            return (Data.Cycle.CurrentDate - from).Days;
        }
    }

    [Fact]
    public void The_icon_of_a_boost_counts_down_and_explains_the_boost()
    {
        // Written straight into the data, so the panel has to find the boost by itself while the
        // world runs.
        Data.Modifiers.All[ModifierType.SalaryX2] =
            [new() { Id = "a", End = Time.LocalNow.AddSeconds(20), Value = 2, Type = ModifierType.SalaryX2 }];
        game.World.Run(1.5);
        var icon = Assert.Single(game.World.Registry.FindAll<TimedModifierIconView>());
        // 20 seconds less the 1.5 that have run; the range allows for rounding and for a late
        // refresh of the timer.
        Assert.Matches("^00:1[789]$", icon.TimerText.Text);

        var bubble = View.TimedModifiersPanel.TextBubble;
        game.World.Tap(icon.Object);
        game.World.Run(0.5);
        Assert.True(bubble.IsActive);
        game.World.Tap(icon.Object);
        game.World.Run(0.5);
        Assert.False(bubble.IsActive);
    }

    [Fact]
    public void Icons_of_boosts_keep_their_order_when_one_of_them_ends()
    {
        Boost(ModifierType.SalaryX2);
        Boost(ModifierType.Elixir);
        Boost(ModifierType.AutoTap);
        Assert.Equal([TimedModifierType.Salary, TimedModifierType.Invulnerable, TimedModifierType.Autotap], Shown());

        Data.Modifiers.All.Remove(ModifierType.Elixir);
        Assert.Equal([TimedModifierType.Salary, TimedModifierType.Autotap], Shown());

        // The manager is no modifier and comes last, yet its icon stands between the other two.
        // The order therefore depends on the type, not on when a boost began.
        Data.Business.GlobalManagerState = BusinessContainer.EGlobalManagerState.Endless;
        Assert.Equal([TimedModifierType.Salary, TimedModifierType.Manager, TimedModifierType.Autotap], Shown());

        void Boost(ModifierType type) =>
            Data.Modifiers.All[type] = [new() { Id = $"{type}", End = GameClock.Now.AddHours(1), Value = 2, Type = type }];

        // Runs the world before it looks, so that the panel has taken up the latest change, and
        // sorts by place because the registry's order need not be the one on the screen.
        IEnumerable<TimedModifierType> Shown()
        {
            game.World.Run(1.5);
            return game.World.Registry.FindAll<TimedModifierIconView>()
                .OrderBy(icon => icon.Placement.Position.X).Select(icon => icon.Data!.Type);
        }
    }
}
