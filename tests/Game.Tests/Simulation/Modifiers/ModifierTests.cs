/*
 * Checks boosts that end after a time and lasting ones that are bought. Timed boosts are added
 * through the game's Api or straight through the service, and the tests move the clock to see what
 * still counts. A boost stops counting at its end but stays in the list until Service.Update
 * removes it, which several results here depend on. For saving, the events are raised by hand.
 */
using R3;

namespace Tovlin.Game.Tests.Simulation.Modifiers;

public sealed class ModifierTests : IDisposable
{
    /// <summary>
    /// Seven days in seconds, the longest time that a single timed boost can be given. Anything
    /// longer counts as eternal.
    /// </summary>
    private const int Week = 604800;

    private readonly FrameOfGame game = new();

    private ModifierContainer.Dynamic Boosts => game.Context.DynamicData.Modifiers;

    private ModifierService Service => game.Context.Services.Modifiers;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// An expected -1 stands for a boost without end. The limit of a week applies to each added
    /// time and not to the sum, so Week + 60 is still timed. If either part is negative or too
    /// long, the whole boost is eternal.
    /// </summary>
    [Theory]
    [InlineData(3600, 3600, 7200)]
    [InlineData(Week, 60, Week + 60)]
    [InlineData(Week + 1, 60, -1)]
    [InlineData(60, -1, -1)]
    [InlineData(-1, 60, -1)]
    public void The_same_boost_again_lengthens_the_first_one(int first, int second, int seconds)
    {
        var added = 0;
        game.Context.Events.Modifiers.ModifierAdded.Subscribe(_ => added++);
        game.Api.Modifiers.AddModifier(ModifierType.SalaryX2, 2, first, "a");
        game.Api.Modifiers.AddModifier(ModifierType.SalaryX2, 3, second, "a");

        var boost = Assert.Single(Boosts.All[ModifierType.SalaryX2]);
        Assert.Equal(seconds < 0 ? DateTime.MaxValue : game.Clock.UtcNow.AddSeconds(seconds), boost.End);
        // Only the first boost is announced. The second lengthens it and replaces its value, so 3
        // is left and not 5.
        Assert.Equal((seconds < 0, 1, 3), (boost.Eternal, added, boost.Value));
    }

    [Fact]
    public void Boosts_with_different_ids_add_up_until_they_end()
    {
        Service.Add(ModifierType.SalaryX2, 2, 60, eternal: false, id: null, mergeById: false);
        Service.Add(ModifierType.SalaryX2, 3, 120, eternal: false, id: null, mergeById: false);
        // The second argument of Sum is used only when there is no boost, as with the 7 for the
        // elixir. Multiply always includes it: 2 × 2 × 3 = 12.
        Assert.Equal((5, 12, 7),
            (Boosts.Sum(ModifierType.SalaryX2, 1), Boosts.Multiply(ModifierType.SalaryX2, 2), Boosts.Sum(ModifierType.Elixir, 7)));

        game.Clock.UtcNow += TimeSpan.FromSeconds(60);
        // A boost is over at the exact second of its end, yet both are still in the list.
        Assert.Equal((3, 2), (Boosts.Sum(ModifierType.SalaryX2, 1), Boosts.Count(ModifierType.SalaryX2)));

        game.Clock.UtcNow += TimeSpan.FromSeconds(60);
        // Both have ended but are still listed, so the sum is 0 and not the fallback of 1. The
        // fallback returns after the update.
        Assert.Equal((0, true), (Boosts.Sum(ModifierType.SalaryX2, 1), Boosts.Have(ModifierType.SalaryX2)));
        Service.Update();
        Assert.Equal((1, false), (Boosts.Sum(ModifierType.SalaryX2, 1), Boosts.Have(ModifierType.SalaryX2)));
    }

    [Fact]
    public void A_boost_given_just_after_the_end_of_the_last_one_gets_its_full_time()
    {
        game.Api.Modifiers.AddModifier(ModifierType.AutoTap, 1, 60, "a");
        game.Clock.UtcNow += TimeSpan.FromSeconds(90);
        // The old boost ended 30 seconds ago but is still listed. Counted from its old end, the
        // new one would last only 30 seconds.
        game.Api.Modifiers.AddModifier(ModifierType.AutoTap, 1, 60, "a");
        Assert.Equal(game.Clock.UtcNow.AddSeconds(60), Boosts.All[ModifierType.AutoTap][0].End);
    }

    /// <summary>
    /// A boost that ends at the very moment of loading is gone. Two weeks are reached by two
    /// additions, and because more than a week is left on loading, the boost becomes eternal.
    /// </summary>
    [Theory]
    [InlineData(600, 300, 300)]
    [InlineData(600, 600, null)]
    [InlineData(-1, 1000000, -1)]
    [InlineData(Week * 2, 60, -1)]
    public void Boosts_go_on_while_the_game_is_closed(int duration, int away, int? left)
    {
        Service.Add(ModifierType.Elixir, 1, Math.Min(duration, Week), duration < 0, "a", mergeById: true);
        if (duration > Week)
            Service.Add(ModifierType.Elixir, 1, duration - Week, eternal: false, "a", mergeById: true);
        var saved = new PersistentData();
        game.Context.Events.SaveLoad.BeforeDataSave!(saved);
        // Removed after saving, so that what is found later can come only from the save.
        Service.Remove(ModifierType.Elixir, "a");

        game.Clock.UtcNow += TimeSpan.FromSeconds(away);
        game.Context.Events.SaveLoad.AfterDataLoaded!(saved);
        Assert.Equal(left is not null, Boosts.Have(ModifierType.Elixir));
        if (left is { } seconds)
            Assert.Equal(seconds < 0 ? DateTime.MaxValue : game.Clock.UtcNow.AddSeconds(seconds), Boosts.All[ModifierType.Elixir][0].End);
    }

    [Fact]
    public void Lasting_boosts_are_given_once_and_survive_a_death()
    {
        var owned = game.Context.DynamicData.PremiumModifiers;
        foreach (
            var (id, type, value) in new[] { ("a", EPremiumModifierType.JobMultiplier, 1.5f), ("a", EPremiumModifierType.JobMultiplier, 9),
                     ("b", EPremiumModifierType.JobMultiplier, 2), ("c", EPremiumModifierType.AdditionalIncome, 100),
                     ("d", EPremiumModifierType.AdditionalIncome, 50) })
            game.Context.Services.PremiumModifiers.AddModifier(new() { ID = id, ModifierType = type, Multiplier = value });

        game.Context.Events.SaveLoad.LoadAfterDeath!(new());
        // The second "a" is ignored. Multipliers are multiplied, 1.5 × 2 = 3, while values are
        // added, 100 + 50 = 150. For a type that isn't owned the neutral results are 1 and 0.
        Assert.Equal(
            (3, 150), (owned.GetMultiplier(EPremiumModifierType.JobMultiplier), owned.GetValue(EPremiumModifierType.AdditionalIncome)));
        Assert.Equal(
            (1, 0), (owned.GetMultiplier(EPremiumModifierType.DepositMultiplier), owned.GetValue(EPremiumModifierType.DepositMultiplier)));
    }
}
