/*
 * Builds a small game whose static data is written out here, and gives tests short ways to drive
 * it. The constructor fills the prototypes, initializes what depends on them, raises the loading
 * events and loads an empty save. Tests then change the life through Services and Data, or save,
 * reopen and end it through the methods below. Everything works on one FrameOfGame, which Dispose
 * releases. Other tests have sums worked out from these figures, so changing a number here changes
 * their expected results.
 */
namespace Tovlin.Game.Tests.Simulation;

/// <summary>A life in a world of five jobs and a few things to own, so that its numbers can be worked out by hand.</summary>
internal sealed class SmallLife : IDisposable
{
    private readonly FrameOfGame _game = new();

    public SmallLife()
    {
        _game.Api.PersistentData.Initialize();
        var data = _game.Context.StaticData;
        // This replaces the whole settings object, so a setting not named here has the default of
        // its type.
        data.GeneralSettings = new() { OfflineHoursToCutMonths = 1, CutWorkMonthsAfterOffline = 1, EnvironmentOfferDuration = 7200 };
        _game.Fill(data.HealthJoy.HealthPrototype, """[{"ID": "health", "MaxValue": 100}]""");
        _game.Fill(data.HealthJoy.JoyPrototype, """[{"ID": "joy", "MaxValue": 100}]""");
        // Pay is 100 times the level, which keeps income sums easy: w3 with h2 and f2 leaves 300 -
        // 90 - 60 = 150 a month.
        _game.Fill(data.Work.Repository, """
            [
              {"ID": "w1", "Level": 1, "Monthly": 100, "Experience": 2, "Category": 1, "MaxCashback": 30, "MaxBankDeposit": 600, "AdRewardMoney": 60},
              {"ID": "w2", "Level": 2, "Monthly": 200, "Experience": 3, "Category": 1, "Requirements": [
                {"Type": "Work", "Value": 1}, {"Type": "Home", "Value": 2}, {"Type": "Transport", "Value": 2}, {"Type": "Food", "Value": 1}]},
              {"ID": "w3", "Level": 3, "Monthly": 300, "Experience": 1, "Category": 2, "Triggers": ["Opened"], "Requirements": [
                {"Type": "Transport", "Value": 3}, {"Type": "Joy", "Value": 40}]},
              {"ID": "w4", "Level": 4, "Monthly": 400, "Category": 2, "Requirements": [{"Type": "Transport", "Value": 5}, {"Type": "Garage", "Value": 3}]},
              {"ID": "w5", "Level": 5, "Monthly": 500, "Category": 2, "Requirements": [{"Type": "Education", "Value": 2}, {"Type": "Strength", "Value": 2}]}
            ]
            """);
        _game.Fill(data.Education.Repository, """
            [
              {"ID": "e1", "Level": 1, "Cost": 10, "Monthly": 5, "Duration": 6},
              {"ID": "e2", "Level": 2, "Cost": 20, "Monthly": 7, "Duration": 12}
            ]
            """);
        // The two houses with rent write their upgrades differently, one as a bracketed list and
        // one with semicolons, so both notations get read. House h2 also has two Joy bonuses, 3
        // and 4.
        _game.Fill(data.Environments.HousesPrototypes, """
            [
              {"ID": "h1", "Level": 1},
              {"ID": "h2", "Level": 2, "Cost": 80, "Monthly": 90, "MonthlyBonus": [{"Type": "Joy", "Value": 3}, {"Type": "Joy", "Value": 4}, {"Type": "Health", "Value": 1}],
                "Rent": 100, "RentAccumulationMax": 10, "RentUpgrades": "[10, 20, 30]"},
              {"ID": "h3", "Level": 3, "Cost": 300, "Monthly": 150},
              {"ID": "hp", "Level": 9, "Monthly": 500, "IsPremium": true, "StoreType": "IAP", "Rent": 50, "RentAccumulationMax": 0, "RentUpgrades": "1;2;3"}
            ]
            """);
        // Hidden th shares level 4 with t4, and premium tp lies beyond a gap in the levels, so a
        // lookup by level alone isn't enough to choose an item to buy.
        _game.Fill(data.Environments.TransportPrototypes, """
            [
              {"ID": "t1", "Level": 1, "Cost": 10}, {"ID": "t2", "Level": 2, "Cost": 20}, {"ID": "t3", "Level": 3, "Cost": 30},
              {"ID": "t4", "Level": 4, "Cost": 40}, {"ID": "t5", "Level": 5, "Cost": 50},
              {"ID": "th", "Level": 4, "StoreType": "Hidden"}, {"ID": "tp", "Level": 8, "IsPremium": true, "StoreType": "IAP"}
            ]
            """);
        _game.Fill(data.Environments.ClothesPrototypes, """[{"ID": "c1", "Level": 1, "Cost": 5}, {"ID": "c2", "Level": 2, "Cost": 15}]""");
        _game.Fill(data.Environments.RelationshipPrototypes, """[{"ID": "r1", "Level": 1, "Cost": 0, "Monthly": 50}]""");
        // Hidden fh takes level 3, so the regular foods go from level 2 straight to 4.
        _game.Fill(data.Environments.FoodPrototypes, """
            [
              {"ID": "f1", "Level": 1},
              {"ID": "f2", "Level": 2, "Monthly": 60, "UpgradesStr": "Soup:10:100;Cake:-60:250"},
              {"ID": "fh", "Level": 3, "StoreType": "Hidden"},
              {"ID": "f4", "Level": 4, "Monthly": 70}
            ]
            """);
        _game.Fill(data.Garage.Repository, """
            [
              {"ID": "g1", "WorkCategory": 1, "Cost": 500, "WorkLevel": 2},
              {"ID": "g2", "WorkCategory": 2, "Cost": 700, "WorkLevel": 3},
              {"ID": "g3", "WorkCategory": 2, "Cost": 900, "WorkLevel": 5}
            ]
            """);
        // This has to follow the filling of the environment prototypes above, as it works on them.
        data.Environments.Initialize();
        _game.Context.Events.Loading.OnLoadStep.OnNext(3);
        Load(new());
        _game.Context.Events.SaveLoad.BeforeGameStart!();
        // Set last, so that loading the empty save can't overwrite it.
        Money = 1000;
    }

    public Context Context => _game.Context;

    public Services Services => _game.Context.Services;

    public DynamicData Data => _game.Context.DynamicData;

    /// <summary>
    /// Writes the value directly instead of going through the currency service.
    /// </summary>
    public double Money
    {
        get => Data.Currency.Money.Value;
        set => Data.Currency.Money.Value = value;
    }

    public FrameOfGame Game => _game;

    /// <summary>
    /// Throws unless exactly one item of this type has the ID, so a mistyped ID fails at once.
    /// </summary>
    public EnvironmentDynamic Item(PropertyType type, string id) => Data.Environment[type].All.Single(item => item.ID == id);

    /// <summary>Moves the player's clock, as if the game was closed.</summary>
    public void Pass(double seconds) => _game.Clock.Tick(seconds);

    /// <summary>The life as it would be read after a crash at this moment.</summary>
    public PersistentData Saved()
    {
        var reading = Services.Save.LoadPersistent();
        // The read may need the world's frames to finish, so the world is stepped instead of
        // blocking on the result. This means that a call can also move the game on by some frames.
        while (!reading.IsCompleted)
            _game.World.Step();
        return reading.Result;
    }

    /// <summary>Closes the game and opens it again.</summary>
    public void Reopen(double secondsLater = 0)
    {
        // Saving comes before the clock moves, so the save carries the time of closing. The same
        // game object is kept: only what loading resets is new.
        Services.Save.HardSave();
        Pass(secondsLater);
        Load(Saved());
        // Set after loading, which could otherwise replace it, and before the start event, so that
        // its subscribers find the length of the absence.
        Data.Lifecycle.TotalLocalOfflineInterval = TimeSpan.FromSeconds(secondsLater);
        _game.Context.Events.SaveLoad.OnGameStart!();
    }

    /// <summary>
    /// Hands the data straight to the subscribers, without the disk and without a start event.
    /// </summary>
    public void Load(PersistentData saved) => _game.Context.Events.SaveLoad.AfterDataLoaded!(saved);

    /// <summary>Ends this life and begins the next one.</summary>
    public void Die() => _game.Context.Events.SaveLoad.LoadAfterDeath!(new());

    public void Dispose() => _game.Dispose();
}
