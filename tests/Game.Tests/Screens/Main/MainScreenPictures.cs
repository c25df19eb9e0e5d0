/*
 * Draws the main screen, and dialogs and screens that open over it, and saves pictures for a
 * person to look at. Nothing is asserted, so a test fails only when one of its steps throws. Each
 * test builds its own game, brings it to a state through services or raw data, runs the world for
 * some seconds and saves. The lengths of these runs decide which moment of an animation is in the
 * picture.
 */
using Tovlin.Engine.Headless;
using Tovlin.Engine.Tests.Pictures;

namespace Tovlin.Game.Tests.Screens.Main;

/// <summary>The main screen of lives that are far apart, to be looked at.</summary>
[Trait("Category", "Pictures")]
public class MainScreenPictures
{
    [Theory]
    [InlineData("new", "1_2", "1", "1", "", "", 300)]
    [InlineData("middle", "3_2", "clothes_5", "home_3", "transport_3", "relation_3", 12_480)]
    [InlineData("rich", "7_7", "clothes_22", "home_18", "transport_14", "relation_10", 2_480_000)]
    public void Life(string name, string work, string clothes, string home, string transport, string relation, double money)
    {
        using var game = new WholeGame().UntilReady();
        var services = game.Context.Services;
        // The new life skips this block and is drawn as the game begins it.
        if (name != "new")
        {
            services.Work.SetWork(work);
            services.Environment.ChangeProperty(PropertyType.Clothes, clothes);
            services.Environment.ChangeProperty(PropertyType.Home, home);
            services.Environment.ChangeProperty(PropertyType.Transport, transport);
            services.Environment.ChangeProperty(PropertyType.Relations, relation);
            game.Context.DynamicData.Currency.Money.Set(money);
            // Reads the public fields of GameTriggers by reflection, so a trigger added there with
            // an ID ending in Unlocked is included without a change here. GetValue(null) works
            // only for static fields, and the cast throws on a value of another type.
            foreach (var trigger in typeof(GameTriggers).GetFields().Select(field => (GameTriggerType)field.GetValue(null)!))
            {
                if (trigger.ID.EndsWith("Unlocked", StringComparison.Ordinal) || trigger.ID == "HealthJoy")
                    services.Trigger.Invoke(trigger, false);
            }

            // The returned task isn't awaited; the nine seconds run below give the parts time to
            // appear one after the other.
            services.MainScreenService.ShowAllEnvironment();
            services.Trigger.Invoke("story_tax_soon", true);
            services.Story.TryPushAutoStory();
        }

        game.World.Run(9);
        game.World.Save("main-screen-" + name);
    }

    [Fact]
    public void Payday()
    {
        using var game = new WholeGame().UntilReady();
        // With the calendar paused, days pass through PassDay below, so the payday comes exactly
        // where the loop stops.
        game.Context.Services.TimeManagement.SetTimeSpeed(TimeState.Pause);
        game.Context.Services.Work.SetWork("3_2");
        game.Api.Modifiers.AddModifier(ModifierType.SalaryX2, 2, 600, "a");
        game.World.Run(8);
        game.Context.DynamicData.Health.Value.Value = 29;
        var cycle = game.Context.DynamicData.Cycle;
        // Stops on the first day of a month once MonthCount is at least 2; an earlier first day
        // goes on for another month.
        do
            game.Api.PassDay();
        while (cycle.CurrentDate.Day != 1 || cycle.MonthCount < 2);
        // Long enough for the salary to rise and too short for it to vanish: MainScreenWidgetTests
        // finds it at full alpha after 0.9 seconds and at zero after 2.4.
        game.World.Run(1.2);
        game.World.Save("main-screen-payday");
    }

    [Fact]
    public void Money_worries()
    {
        using var game = new WholeGame().UntilReady();
        var services = game.Context.Services;
        game.Context.DynamicData.Cycle.Work = false;
        services.Work.SetWork("5_2");
        services.Currency.Set(CurrencyType.Money, 2_000_000_000);
        var island = game.Context.StaticData.Environments.GetByType(PropertyType.Home)!.First(home => home.Level == 19);
        game.World.Run(6);
        // The check is started and left running, so that the picture can be taken while its dialog
        // is open. ForceHide then clears the screen for the next one.
        services.Warnings.CheckBankruptTips(island, services.Properies.MonthlyCostOf(island), 0).Forget();
        game.World.Run(1);
        game.World.Save("worry-leap");
        services.ConfirmDialog.ForceHide();

        // The sum is set after the purchase, so the price of the home can't change the 45,000 that
        // the next check works with.
        game.Api.BuyProperty((EnvironmentPropertyPrototype)island);
        services.Currency.Set(CurrencyType.Money, 45_000);
        game.World.Run(1);
        services.Warnings.CheckSoonBankruptTips().Forget();
        game.World.Run(1);
        game.World.Save("worry-money");
        services.ConfirmDialog.ForceHide();

        services.SlotsScreen.Show();
        game.World.Run(1);
        game.Api.MainScreen.ShowStoryNotification();
        game.World.Run(1);
        game.World.Save("worry-slots");
        services.SlotsScreen.ForceHide();
        services.BusinessScreen.Show();
        game.World.Run(1);
        game.Api.MainScreen.ShowStoryNotification();
        game.World.Run(1);
        game.World.Save("worry-business");
    }

    [Fact]
    public void Big_moments()
    {
        using var game = new WholeGame().UntilReady();
        var services = game.Context.Services;
        game.Context.DynamicData.Cycle.Work = false;
        services.Currency.Set(CurrencyType.Money, 25000);
        services.Trigger.Invoke(GameTriggers.HealthJoyUnlocked, true);
        game.World.Run(6);
        game.Api.BuyPropertyFromShop(game.Context.StaticData.Environments.GetByType(PropertyType.Home)![4], null);
        game.World.Run(1.2);
        game.World.Save("moment-move");
        // Buttons can't be tapped while a new home appears, so the move has to end before the tap
        // on Income.
        game.World.Run(2);
        game.World.Tap("TopBar/Income");
        game.World.Run(1);
        game.World.Save("moment-month");
        services.ConfirmDialog.ForceHide();
        var joy = game.Context.DynamicData.Joy;
        (joy.IsWarning, joy.LastLowPoint, joy.Value.Value) = (true, 10, 10);
        services.Warnings.TryShowLowJoyHealthWarning(PropertyType.Joy);
        game.World.Run(1);
        game.World.Save("moment-low-joy");
        services.ConfirmDialog.ForceHide();
        services.BankScreen.Show();
        game.World.Run(1);
        game.World.Save("moment-bank");
        services.BankScreen.ForceHide();
        // The bank is closed and opened again around this trigger, to get one picture before
        // deposits are unlocked and one after.
        services.Trigger.Invoke(GameTriggers.DepositsUnlocked, false);
        services.BankScreen.Show();
        game.World.Run(1);
        game.World.Save("moment-deposits");
        services.BankScreen.ForceHide();
        services.Environment.ChangeProperty(PropertyType.Clothes, "clothes_5");
        game.Api.Work.SpeedUp();
        services.WorkScreen.Show();
        game.World.Run(1);
        // The job is taken through the list and its dialog, not with SetWork as in the other
        // pictures, so the promotion follows a player's own tap.
        game.World.Tap("Work_1_3/Button");
        game.World.Run(1);
        game.World.Tap("WorkConfirmDialogView/Accept");
        game.World.Run(0.9);
        game.World.Save("moment-promotion");
    }
}
