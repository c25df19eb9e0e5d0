/*
 * Checks that a save keeps its dates and values when the player's time zone changes. One game
 * fills many parts of the state and saves in a zone eleven hours ahead of UTC; a second game loads
 * the same folder in a zone nine hours behind. The first game is disposed before the second opens
 * the folder, and the expected values are carried over in local variables.
 */
namespace Tovlin.Game.Tests.Simulation;

public sealed class SavedLifeTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("tovlin-life-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void A_save_from_another_time_zone_is_loaded_unchanged()
    {
        DateTime today;
        DateTime end;
        DateTime rest;
        using (var game = new FrameOfGame(folder))
        {
            // The two zones lie 20 hours apart, so a date converted to local time on the way out
            // or in would come back shifted.
            game.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("east", TimeSpan.FromHours(11), null, null);
            Start(game);
            var services = game.Context.Services;
            services.Cycle.SimulateInterval(TimeSpan.FromDays(45));
            // The quotation marks check that text is escaped in the save.
            services.PlayerInfo.ApplyName("Ada \"Two\" Lovelace");
            services.Currency.Add(CurrencyType.Money, 1234567.89, notify: false);
            services.HealthJoyStore.AddRestoreCooldown(new JoyStorePrototype { ID = "tea", Cooldown = 30 });
            services.PremiumModifiers.AddModifier(new() { ID = "wise", Multiplier = 1.5f });
            services.TimeManagement.BoughtFeature();
            game.Api.Modifiers.AddModifier(ModifierType.SalaryX2, 2, ModifierHub.Eternal, "gift");
            (today, end) = (game.Context.DynamicData.Cycle.CurrentDate, game.Context.DynamicData.PlayerInfo.AgeDeathTime);
            rest = game.Context.DynamicData.Restore.RestoreCooldown["tea"];
            game.Api.PersistentData.HardSave();
        }

        using (var game = new FrameOfGame(folder))
        {
            game.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("west", TimeSpan.FromHours(-9), null, null);
            Start(game);
            var data = game.Context.DynamicData;
            Assert.Equal((today, end, 2), (data.Cycle.CurrentDate, data.PlayerInfo.AgeDeathTime, data.Cycle.MonthCount));
            Assert.Equal(("Ada \"Two\" Lovelace", 1234567.89, 1234567.89),
                (data.PlayerInfo.Name, data.Currency.Money.Value, data.Currency.MaxMoney));
            // Single throws if the list is empty or has more than one entry, so a modifier that is
            // lost or loaded twice fails here.
            Assert.Equal((rest, "wise"), (data.Restore.RestoreCooldown["tea"], data.PremiumModifiers.Modifiers.Single().ID));
            Assert.Equal((TimeFeature.Available, true),
                (data.TimeManagement.TimeFeature, data.Modifiers.All[ModifierType.SalaryX2].Single().Eternal));
        }
    }

    /// <summary>
    /// Both games start through the same steps. The ages come first because loading may need them
    /// to plan a life, and the short run lets frames pass before the state is used.
    /// </summary>
    private static void Start(FrameOfGame game)
    {
        (game.Context.StaticData.GeneralSettings.StartAge, game.Context.StaticData.GeneralSettings.MaxAge) = (18, 70);
        game.Api.PersistentData.Initialize();
        game.Api.PersistentData.Load();
        game.World.Run(0.2);
    }
}
