/*
 * Checks the shop for health and joy: the effect of a treat, its cooldown, and the list shown for
 * a property type. The tests move the clock and raise the save and load events by hand, in the
 * order in which the game would save, die and start again.
 */
namespace Tovlin.Game.Tests.Simulation.HealthJoy;

public sealed class CareShopTests : IDisposable
{
    private readonly FrameOfGame game = new();

    private HealthJoyStoreService Shop => game.Context.Services.HealthJoyStore;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The first clause that holds decides alone. At 29 both hold, yet the result is 6 and not 15.5
    /// or their sum. At 30 the second gives 30 / 2 + 1 = 16, and at 60 none holds, which gives 0.
    /// </summary>
    [Theory]
    [InlineData(29, 6)]
    [InlineData(30, 16)]
    [InlineData(60, 0)]
    public void The_effect_of_a_treat_depends_on_the_age(int age, float value)
    {
        game.Context.DynamicData.PlayerInfo.Age = age;
        var tea = new JoyStorePrototype
        {
            Modifiers = [new() { Expression = "6", Clause = "{age} < 30" },
            new() { Expression = "{age} / 2 + 1", Clause = "{age} < 60" }]
        };
        Assert.Equal(value, Shop.GetValue(tea));
    }

    [Fact]
    public void The_cooldown_of_a_treat_counts_days_of_the_calendar()
    {
        var tea = new JoyStorePrototype { ID = "tea", Cooldown = 30 };
        Shop.AddRestoreCooldown(tea);
        Shop.AddRestoreCooldown(new JoyStorePrototype { ID = "water" });
        // A hundred days on the clock take nothing off the 30, since the cooldown follows the
        // calendar of the game.
        game.Clock.UtcNow += TimeSpan.FromDays(100);
        Assert.Equal(
            (30, 0), (Shop.GetCooldownInterval(tea).TotalDays, Shop.GetCooldownInterval(new JoyStorePrototype { ID = "water" }).TotalDays));

        var saved = new PersistentData();
        game.Context.Events.SaveLoad.BeforeDataSave!(saved);
        game.Context.Events.SaveLoad.LoadAfterDeath!(new());
        Assert.Equal(TimeSpan.Zero, Shop.GetCooldownInterval(tea));
        // The save was filled before the death cleared the shop and must keep its own entries.
        // Water is listed too, although it has no cooldown.
        Assert.Equal(["tea", "water"], saved.Restore.RestoreCooldown.Keys);
    }

    [Theory]
    [InlineData(PropertyType.Health, "bandage")]
    [InlineData(PropertyType.Joy, "kite")]
    [InlineData(PropertyType.Work, "kite")]
    public void Every_type_except_health_gives_the_shop_for_joy(PropertyType type, string id)
    {
        game.Fill(game.Context.StaticData.HealthJoy.HealthStorePrototype, """[{"ID": "bandage"}]""");
        game.Fill(game.Context.StaticData.HealthJoy.JoyStorePrototype, """[{"ID": "kite"}]""");
        Assert.Equal(id, Assert.Single(Shop.GetRestorePrototypes(type)).ID);
    }
}
