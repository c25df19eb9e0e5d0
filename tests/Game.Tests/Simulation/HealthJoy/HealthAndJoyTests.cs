/*
 * Checks how health and joy change, reach zero, warn and are saved. The constructor fills the
 * tables, loads an empty save, starts the game and unlocks both values, in that order, because the
 * first rates are worked out from the tables on the way. Tests then set a value directly and call
 * Update for the monthly change or AddValue for a single one. Both end in the same limits and the
 * same last chance.
 */
namespace Tovlin.Game.Tests.Simulation.HealthJoy;

public sealed class HealthAndJoyTests : IDisposable
{
    private readonly FrameOfGame game = new();

    public HealthAndJoyTests()
    {
        // The maximum of 100.9 is cut to 100. Of the two formulas the first whose clause holds is
        // used, so with joy at 100 the change is -15.
        game.Fill(
            game.Context.StaticData.HealthJoy.HealthPrototype,
            """[{"ID": "health", "MaxValue": 100.9, "Expressions": [{"Expression": "-{age} / 2", "Clause": "{joy} < 25"}, {"Expression": "-15", "Clause": "{health} <= 100"}]}]""");
        game.Fill(game.Context.StaticData.HealthJoy.JoyPrototype, """[{"ID": "joy", "MaxValue": 100, "Expressions": [{"Expression": "-4", "Clause": "1 = 1"}]}]""");
        game.Fill(game.Context.StaticData.HealthJoy.JoyPenaltiesPrototype, "[]");
        game.Context.Events.SaveLoad.AfterDataLoaded!(new());
        game.Context.Events.SaveLoad.BeforeGameStart!();
        // Until this is set, Update changes neither value.
        game.Context.Services.Trigger.Set(GameTriggers.HealthJoyUnlocked, true);
    }

    private HealthService Service => game.Context.Services.Health;

    private HealthContainer.Dynamic Health => game.Context.DynamicData.Health;

    private JoyContainer.Dynamic Joy => game.Context.DynamicData.Joy;

    private DeathType Dead => game.Context.DynamicData.PlayerInfo.Dead;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Halves go to the even digit: 0.125 gives 0.12, but 0.375 gives 0.38. In the last case 10 -
    /// 10.004 falls below zero, and the last chance lifts it to 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0.125f, 0.12f)]
    [InlineData(0, 0.375f, 0.38f)]
    [InlineData(90, 20, 100)]
    [InlineData(10, -10.004f, 1)]
    public void Health_is_rounded_and_stays_within_its_limits(float held, float added, float left)
    {
        Health.Value.Value = held;
        Service.AddValue(added);
        Assert.Equal(left, Health.Value.Value);
    }

    [Fact]
    public void The_hero_survives_falling_to_zero_again_only_after_recovering()
    {
        // 10 - 15 falls below zero, which uses up the last chance and leaves 1.
        Health.Value.Value = 10;
        Service.Update();
        Assert.Equal((1, DeathType.None), (Health.Value.Value, Dead));

        // 1 + 49.01 = 50.01 is just above 50 and gives the last chance back, so the fall of 60
        // ends at 1 again.
        Service.AddValue(49.01f);
        Service.AddValue(-60);
        Assert.Equal((1, DeathType.None), (Health.Value.Value, Dead));

        // 1 + 49 = 50 is not enough, as health must rise above 50. The next fall to zero is
        // deadly.
        Service.AddValue(49);
        Service.AddValue(-50);
        Assert.Equal((0, DeathType.Health), (Health.Value.Value, Dead));
    }

    [Fact]
    public void Zero_health_does_not_replace_a_death_of_old_age()
    {
        (Health.Value.Value, Health.LastChance) = (1, false);
        // With the last chance gone, 1 - 15 does reach 0, but a cause of death that is already set
        // stays.
        game.Context.DynamicData.PlayerInfo.Dead = DeathType.Age;
        Service.Update();
        Assert.Equal((0, DeathType.Age), (Health.Value.Value, Dead));
    }

    [Fact]
    public void Joy_allows_another_last_chance_earlier_than_health()
    {
        Joy.Value.Value = 1;
        game.Context.Services.Joy.AddValue(-1);
        // Joy gets its last chance back at 31, where health would need more than 50.
        game.Context.Services.Joy.AddValue(30);
        game.Context.Services.Joy.AddValue(-50);
        Assert.Equal((1, DeathType.None), (Joy.Value.Value, Dead));
        // Setting a value goes through the same check as adding, so anything below zero becomes 0
        // and is deadly once the chance is used.
        game.Context.Services.Joy.SetValue(-0.01f);
        Assert.Equal((0, DeathType.Joy), (Joy.Value.Value, Dead));
    }

    [Fact]
    public void The_monthly_change_is_the_sum_of_formulas_and_belongings()
    {
        Service.AddAdditionalExpenses(PropertyType.Home, 9);
        // A second amount for the same type replaces the first: 3 + 1.5 = 4.5, and -15 + 4.5 =
        // -10.5. Removing a type that was never added does no harm.
        Service.AddAdditionalExpenses(PropertyType.Home, 3);
        Service.AddAdditionalExpenses(PropertyType.Food, 1.5f);
        Service.RemoveAdditionalExpenses(PropertyType.Transport);
        Service.Update();
        Assert.Equal((89.5f, -15, -10.5f), (Health.Value.Value, Health.Rate, Health.Expenses.Value));

        // Joy below 25 makes the first formula hold, -21 / 2 = -10.5. It takes the place of -15
        // and is not added to it. The new rate already counts in this update.
        Joy.Value.Value = 20;
        game.Context.DynamicData.PlayerInfo.Age = 21;
        Service.Update();
        Assert.Equal(89.5f - 10.5f + 4.5f, Health.Value.Value);
    }

    /// <summary>
    /// The penalties of the latest row that is due are added up and multiply the usual -4. After 12
    /// months that is 1.5 × -4 = -6, and after 30 it is (2 + 0.5) × -4 = -10. With a home of level
    /// 2 only the clothes count, 0.5 × -4 = -2. Without a penalty the rate stays -4, and the row
    /// for work is not counted.
    /// </summary>
    [Theory]
    [InlineData(11, 0, -4)]
    [InlineData(12, 0, -6)]
    [InlineData(30, 0, -10)]
    [InlineData(30, 2, -2)]
    public void Joy_falls_faster_if_the_hero_owns_less_than_expected(int months, int homeLevel, float rate)
    {
        game.Fill(
            game.Context.StaticData.HealthJoy.JoyPenaltiesPrototype,
            """
            [
              {"ID": "1", "Months": 12, "Age": 19, "Penalties": [{"Type": "Home", "Level": 2, "Penalty": 1.5}, {"Type": "Work", "Level": 9, "Penalty": 7}]},
              {"ID": "2", "Months": 24, "Age": 20, "Penalties": [{"Type": "Home", "Level": 2, "Penalty": 2}, {"Type": "Clothes", "Level": 1, "Penalty": 0.5}]}
            ]
            """);
        game.Context.DynamicData.Cycle.MonthCount = months;
        game.Context.DynamicData.Environment[PropertyType.Home].Current = new(new() { Level = homeLevel });
        game.Context.Services.Joy.UpdateExpenses();
        Assert.Equal(rate, Joy.Rate);

        // This list is chosen by age and not by months: at 19 it is the first row, even after 30
        // months.
        game.Context.DynamicData.PlayerInfo.Age = 19;
        game.Context.Services.Joy.CheckPenalties();
        Assert.Equal(homeLevel < 2 ? [PropertyType.Home] : [], game.Context.Services.Joy.Penalties.Select(p => p.Type));
    }

    [Fact]
    public void Nothing_changes_before_health_and_joy_are_unlocked()
    {
        game.Context.Services.Trigger.Set(GameTriggers.HealthJoyUnlocked, false);
        Service.Update();
        game.Context.Services.Joy.Update();
        Assert.Equal((100, 100), (Health.Value.Value, Joy.Value.Value));
    }

    [Fact]
    public void While_an_elixir_works_health_stays_full()
    {
        Health.Value.Value = 3;
        game.Api.Modifiers.AddModifier(ModifierType.Elixir, 1, 60, "a");
        Service.UpdateExpenses();
        Assert.Equal(0, Service.GetModifiableExpenses());
        Service.AddValue(-50);
        // The elixir doesn't just stop the loss. Health goes from 3 to the maximum.
        Assert.Equal(100, Health.Value.Value);
    }

    [Fact]
    public void The_player_is_warned_once_for_each_fall_of_health()
    {
        var warnings = new List<bool>();
        // Update first takes 15, so the values judged are 45, 30, 25, 51 and 30. The fall to 30
        // warns, 25 belongs to the same fall, and 51 is high enough for the next fall to warn
        // again.
        foreach (var value in new[] { 60, 45, 40, 66, 45 })
        {
            Health.Value.Value = value;
            Service.Update();
            warnings.Add(Health.IsWarning);
            // Cleared by hand, so that true in the next round can only be a new warning.
            Health.IsWarning = false;
        }

        Assert.Equal([false, true, false, false, true], warnings);
    }

    [Fact]
    public void Relations_raise_the_maximum_and_it_lasts_until_the_next_start()
    {
        game.Context.DynamicData.Relation.Bonuses = new() { Health = 2, MaxHealth = 5 };
        game.Context.Events.Relation.RelationBonusesUpdated.OnNext(game.Context.DynamicData.Relation.Bonuses);
        // The bonus counts at once, but the maximum is worked out again only when it is next
        // increased: 100 + 10 + 5 = 115.
        Assert.Equal((2, 100), (Service.GetBonus(), Health.MaxValue));
        Service.IncreaseMaxValue(10);
        Assert.Equal(115, Health.MaxValue);

        game.Context.Events.SaveLoad.LoadAfterDeath!(new());
        // A death clears both bonuses but doesn't work out the maximum again, so 115 remains for
        // now.
        Assert.Equal((0, 115, 0), (Service.GetBonus(), Health.MaxValue, Health.MaxValueEternalBonus));
    }

    [Fact]
    public void After_loading_the_next_monthly_change_is_known() => Assert.Equal((-15, -15), (Health.Rate, Health.Expenses.Value));

    [Fact]
    public void Health_is_saved_and_loaded()
    {
        // Raises the maximum to 110, so that 107 isn't cut to 100. Loading has to bring back this
        // bonus for the same reason.
        Service.IncreaseMaxValue(10);
        Service.AddValue(7);
        Health.ModifiersUsed.Add("tea");
        Health.ModifiersUsedCount = 3;
        var saved = new PersistentData();
        game.Context.Events.SaveLoad.BeforeDataSave!(saved);
        game.Context.Events.SaveLoad.LoadAfterDeath!(new());
        // A death empties the list of used treats but keeps their count.
        Assert.Equal((100, 3, 0), (Health.Value.Value, Health.ModifiersUsedCount, Health.ModifiersUsed.Count));

        game.Context.Events.SaveLoad.AfterDataLoaded!(saved);
        Assert.Equal((107, 3, 10), (Health.Value.Value, Health.ModifiersUsedCount, Health.MaxValueEternalBonus));
        Assert.Equal(["tea"], Health.ModifiersUsed);
    }
}
