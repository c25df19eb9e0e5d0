/*
 * Saves pictures of the bank, the garage, the gym and several dialogs, with no assertion about
 * their content. The constructor gives the tests a common start with a job, an amount of money and
 * unlocked deposits, and each test then opens its own screen. Services and data prepare a state,
 * taps and drags move through the screens, and World.Run lets time pass before a picture is saved.
 * The tests are independent, but the steps inside one are not.
 */
using Tovlin.Engine.Headless;
using Tovlin.Engine.Tests.Pictures;

namespace Tovlin.Game.Tests.Features;

/// <summary>Bank, garage and gym as players meet them, to be looked at.</summary>
[Trait("Category", "Pictures")]
public sealed class PlacePictures : IDisposable
{
    private readonly WholeGame game = new WholeGame().UntilReady();

    /// <summary>
    /// The field initialiser has already run, so the game is ready when its job and money are
    /// changed here.
    /// </summary>
    public PlacePictures()
    {
        game.Context.Services.Work.SetWork("3_2");
        game.Context.DynamicData.Currency.Money.Set(12_480);
        game.Context.Services.Trigger.Invoke(GameTriggers.DepositsUnlocked, false);
    }

    public void Dispose() => game.End();

    [Fact]
    public void Bank()
    {
        var bank = game.Context.DynamicData.Bank;
        // The cashback is 60 per cent of the maximum, so a maximum of 1,000 would give 600.
        bank.Cashback.Accumulated = game.Context.DynamicData.Work.MaxCashback * 0.6f;
        game.Context.Services.Bank.SetDeposit(bank.Deposits[1], 500, 0);
        game.Api.Ui.ShowBank();
        game.World.Run(2);
        game.World.Save("bank");
        game.World.Drag(new(0, -400), new(0, 500));
        game.World.Run(1);
        game.World.Save("bank-month");
        // Drags in the opposite direction to the first drag before the button of the third deposit
        // is tapped.
        game.World.Drag(new(0, 0), new(0, -700));
        game.World.Run(1);
        game.World.Tap("deposit_3/Button");
        game.World.Run(1);
        game.World.Save("bank-deposit");
    }

    [Fact]
    public void Garage()
    {
        foreach (var id in new[] { "car_1", "car_2", "car_3" })
            game.Context.Services.Garage.Add(game.Context.StaticData.Garage.Repository.Data[id]);
        game.Api.Garage.ShowList();
        game.World.Run(2);
        game.World.Save("garage-list");
        // The page of the last car added is opened, so that the tap on Right leads on to a car
        // that was not added above.
        game.World.Tap("car_3/Button");
        game.World.Run(2);
        game.World.Save("garage-owned");
        game.World.Tap("GarageWindowView/Right");
        game.World.Run(1);
        game.World.Save("garage-locked");
        // The job changes between the two taps on Right, so that the locked picture belongs to the
        // earlier job and the next one to the later job.
        game.Context.Services.Work.SetWork("3_7");
        game.World.Tap("GarageWindowView/Right");
        game.World.Run(1);
        game.World.Save("garage-for-sale");
        // Raised only after the car was pictured for sale, so that the 12,480 from the constructor
        // does not limit the purchase.
        game.Context.DynamicData.Currency.Money.Set(1e6);
        game.World.Tap("GarageWindowView/Buy");
        game.World.Run(1.1);
        game.World.Save("garage-bought");
    }

    [Fact]
    public void Gym()
    {
        game.Api.Gym.Show();
        game.World.Run(2);
        game.World.Save("gym");
        for (var i = 0; i < 4; i++)
        {
            game.Context.Services.Gym.StartActivity(i);
            game.World.Run(5);
            // The daily reward window may open during the five seconds and would otherwise be in
            // the picture.
            game.Context.Services.DailyRewardWindow.ForceHide();
            game.World.Save($"gym-{i}");
            // Skipping and claiming finish this activity before the next round starts another.
            game.Context.Services.Gym.SkipCurrentActivityByAd();
            game.Context.Services.Gym.Claim();
        }
    }

    [Fact]
    public void Moments()
    {
        game.Api.Gym.Show();
        game.World.Run(1);
        game.Context.Services.Gym.WatchAd();
        game.World.Run(1.4);
        game.World.Save("gym-level");
        game.World.Tap("GymWindowView/CloseButton");
        game.World.Run(1);
        // Set before the dialog is shown, so that it can present the chapter reached.
        game.Context.DynamicData.Work.MaxAvailableCategory = (int)WorkCategory.Journal;
        game.Context.Services.ChapterCongratulationDialog.Show();
        game.World.Run(1);
        game.World.Save("chapter");
    }

    [Fact]
    public void Welcome()
    {
        game.Context.DynamicData.Lifecycle.TotalLocalOfflineInterval = TimeSpan.FromHours(8);
        game.Context.Services.OfflineIncome.CheckOfflineTime().Forget();
        game.World.Run(2);
        game.World.Save("welcome-back");
    }

    [Fact]
    public void Sum()
    {
        game.Context.Services.ChooseMoney.Show(new() { Min = 10, Max = 900, Description = "Robin would like to see the sea." }).Forget();
        game.World.Run(2);
        game.World.Save("choose-money");
    }
}
