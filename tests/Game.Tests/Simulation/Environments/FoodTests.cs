/*
 * Food is found by timed searches and improved by timed dishes, and both live in the FoodUpgrades
 * of the food data. A search or dish is started, becomes ready as the clock moves, and has to be
 * claimed or collected before it counts. Dishes belong to the current food, so the tests call
 * ChangeProperty or claim a search first. The job decides which food the hero may return to.
 */
namespace Tovlin.Game.Tests.Simulation.Environments;

public sealed class FoodTests : IDisposable
{
    private readonly SmallLife life = new();

    private EnvironmentService Service => life.Services.Environment;

    private EnvironmentData Food => life.Data.Environment[PropertyType.Food];

    public void Dispose() => life.Dispose();

    [Fact]
    public void Food_can_be_searched_for_step_by_step()
    {
        // f1 is the next food to be found, so f2 is refused even with a duration of 0. A search
        // that is already running cannot be started again.
        Assert.Equal("f1", Service.GetFoodSearchCandidateId());
        Assert.False(Service.TryStartFoodSearch("f2", 0));
        Assert.True(Service.TryStartFoodSearch("f1", 60));
        Assert.False(Service.TryStartFoodSearch("f1", 60));
        // Half of the 60 seconds pass while the game is closed, and they count. The rest is
        // rounded because it need not be exactly 30.
        life.Reopen(30);
        Assert.Equal((true, 30, false), (Service.IsFoodSearchInProgress("f1"),
            Math.Round(Service.GetFoodSearchRemaining("f1").TotalSeconds), Service.TryClaimFoodSearch("f1")));
        life.Pass(30);
        Assert.True(Service.TryClaimFoodSearch("f1"));

        // The first food has no dishes, so the next can be searched for at once.
        Assert.True(Service.TryStartFoodSearch("f2", -5));
        // The negative duration counts as already over, so the claim succeeds without moving the
        // clock.
        Assert.True(Service.TryClaimFoodSearch("f2"));
        Assert.True(Service.IsFoodSearchLockedByUpgrades("f4", out var required, out var collected));
        // Both dishes of f2 are required before f4 can be searched for, and none has been
        // collected yet.
        Assert.Equal((2, 0), (required, collected));

        Cook(0, 10);
        Cook(1, 60);
        Assert.True(Service.TryStartFoodSearch("f4", 0));
        Assert.False(Service.TryStartFoodUpgrade("f2", 0));
        Assert.True(Service.TryClaimFoodSearch("f4"));
        // f4 ends the chain, so no candidate remains, and the progress of the earlier foods is
        // gone.
        Assert.Equal((null, "f4"), (Service.GetFoodSearchCandidateId(), Assert.Single(Food.FoodUpgrades).Key));
    }

    [Fact]
    public void Taps_finish_a_dish_and_the_player_can_collect_it_a_moment_later()
    {
        Service.ChangeProperty(PropertyType.Food, "f2");
        Assert.True(Service.TryStartFoodUpgrade("f2", 0));
        // While one dish cooks, a second cannot start. The cooking dish also refuses the advert,
        // because taps can speed it up, and a tap worth 0 seconds.
        Assert.False(Service.TryStartFoodUpgrade("f2", 1));
        Assert.False(Service.TrySkipFoodUpgradeByAd("f2", 0));
        Assert.False(Service.TrySpeedUpFoodUpgradeByTap("f2", 0, 0));
        var taps = 0;
        // The dish takes 10 seconds and each tap removes 0.25, which makes 40 taps. The loop
        // relies on the service returning false once the dish is ready.
        while (Service.TrySpeedUpFoodUpgradeByTap("f2", 0, 0.25f))
            taps++;
        Assert.Equal((40, true, false), (taps, Service.IsFoodUpgradeReady("f2", 0), Service.TryCollectFoodUpgrade("f2", 0)));
        // A dish finished by taps is ready at once but has to wait briefly before it can be
        // collected; 0.6 seconds are enough.
        life.Pass(0.6);
        Assert.True(Service.TryCollectFoodUpgrade("f2", 0));
        Assert.Equal(1, Service.GetCollectedFoodUpgradesCount("f2"));
    }

    [Fact]
    public void An_advert_finishes_only_dishes_that_taps_cannot_speed_up()
    {
        Service.ChangeProperty(PropertyType.Food, "f2");
        Service.TryStartFoodUpgrade("f2", 1);
        // The second dish does not accept taps, and the refused tap must leave its 60 seconds
        // unchanged.
        Assert.False(Service.TrySpeedUpFoodUpgradeByTap("f2", 1, 1));
        Assert.Equal(60, Service.GetFoodUpgradeRemaining("f2").TotalSeconds);
        Assert.True(Service.TrySkipFoodUpgradeByAd("f2", 1));
        // The skipped dish stays active until it is collected. Unlike after taps, no time has to
        // pass before that.
        Assert.True(Service.TryGetActiveFoodUpgrade(out var food, out var index, out _));
        Assert.Equal(("f2", 1), (food, index));
        Assert.True(Service.TryCollectFoodUpgrade("f2", 1));
        Assert.False(Service.TryGetActiveFoodUpgrade(out _, out _, out _));
    }

    /// <summary>
    /// The job w2 asks for f1, so f2 is refused under it, and w1 does not open the way to f1. A
    /// refusal leaves f4 as the current food.
    /// </summary>
    [Theory]
    [InlineData("w2", "f1", true)]
    [InlineData("w2", "f2", false)]
    [InlineData("w1", "f1", false)]
    public void The_hero_can_go_back_only_to_the_food_that_his_job_asks_for(string work, string food, bool canGoBack)
    {
        life.Services.Work.SetWorkRaw(work);
        Service.ChangeProperty(PropertyType.Food, "f4");
        Assert.Equal(canGoBack, Service.TryRollbackFoodSearch(food));
        Assert.Equal(canGoBack ? food : "f4", Service.GetCurrentFoodId());
    }

    [Fact]
    public void The_hero_cannot_go_back_to_another_food_while_a_dish_cooks()
    {
        life.Services.Work.SetWorkRaw("w2");
        Service.ChangeProperty(PropertyType.Food, "f2");
        Service.TryStartFoodUpgrade("f2", 0);
        // f1 is the food that w2 allows, so the refusal here comes from the dish.
        Assert.False(Service.CanRollbackFoodSearch("f1"));
    }

    [Fact]
    public void The_progress_of_a_food_is_lost_when_the_food_changes()
    {
        Service.ChangeProperty(PropertyType.Food, "f2");
        Cook(0, 10);
        // Choosing the same food again must not reset the collected dish.
        Service.ChangeProperty(PropertyType.Food, "f2");
        Assert.Equal(1, Service.GetCollectedFoodUpgradesCount("f2"));
        life.Reopen();
        Assert.Equal(1, Service.GetCollectedFoodUpgradesCount("f2"));

        var saved = life.Saved();
        // An unknown current food leaves nothing for the progress to belong to, so loading clears
        // it and f2 starts again from 0.
        saved.Environment.Environments[PropertyType.Food].CurrentId = "gone";
        life.Load(saved);
        Assert.Empty(Food.FoodUpgrades);

        Service.ChangeProperty(PropertyType.Food, "f2");
        Assert.Equal(0, Service.GetCollectedFoodUpgradesCount("f2"));
    }

    [Fact]
    public void Food_from_before_the_first_job_counts_from_that_job()
    {
        Service.ChangeProperty(PropertyType.Food, "f2");
        life.Services.Work.SetWorkRaw("w2");
        life.Services.Work.SetWorkRaw("w3");
        // The first job, w2, sets the level for food that was received without one. The later w3
        // must not overwrite it.
        Assert.Equal(2, Food.FoodUpgrades["f2"].ReceivedAtWorkLevel);
    }

    [Fact]
    public void Damaged_progress_of_a_food_is_corrected()
    {
        Service.ChangeProperty(PropertyType.Food, "f2");
        life.Services.Save.HardSave();
        var saved = life.Saved();
        // Loading drops f1, which is not the current food. For f2 the double 1 is merged and 7 is
        // removed, as its dishes are 0 and 1. The active dish 1 is already collected and becomes
        // -1, the search target is emptied, and the negative work level becomes 0.
        saved.Environment.Environments[PropertyType.Food].FoodUpgrades = new()
        {
            ["f1"] = new(),
            ["f2"] =
                new() { CollectedUpgradeIndexes = [1, 1, 7], ActiveUpgradeIndex = 1, SearchTargetFoodId = "f1", ReceivedAtWorkLevel = -3 },
        };
        life.Load(saved);
        var state = Assert.Single(Food.FoodUpgrades).Value;
        Assert.Equal([1], state.CollectedUpgradeIndexes);
        Assert.Equal((-1, "", 0), (state.ActiveUpgradeIndex, state.SearchTargetFoodId, state.ReceivedAtWorkLevel));
    }

    /// <summary>
    /// This needs f2 as the current food and no other dish cooking. The seconds must cover the
    /// whole cooking time, 10 for dish 0 and 60 for dish 1, or collecting fails here.
    /// </summary>
    private void Cook(int index, int seconds)
    {
        Assert.True(Service.TryStartFoodUpgrade("f2", index));
        life.Pass(seconds);
        Assert.True(Service.TryCollectFoodUpgrade("f2", index));
    }
}
