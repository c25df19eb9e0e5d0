/*
 * Checks which homes the hero owns, how improvements run, and how rent builds up. Each test acts
 * through Service, moves the clock with life.Pass, and reads the result from Service, State or the
 * saved data. An improvement is started, becomes ready when its time is over, and must then be
 * collected. Only when all three are collected can rent start, which in turn opens the way to more
 * stars. Service and State are looked up at each use, so after life.Reopen or life.Load they lead
 * to what life holds then.
 */
using static Tovlin.Simulation.Environments.EnvironmentService;

namespace Tovlin.Game.Tests.Simulation.Environments;

/// <summary>The hero lives in the home h2, which has three improvements. The home hp is a premium one.</summary>
public sealed class HouseTests : IDisposable
{
    private readonly SmallLife life = new();

    /// <summary>
    /// xUnit builds a new instance for each case, so each one begins with its own life in h2 and no
    /// improvement started.
    /// </summary>
    public HouseTests() => Service.ChangeProperty(PropertyType.Home, "h2");

    private EnvironmentService Service => life.Services.Environment;

    private HouseRentDynamic State => life.Data.Environment[PropertyType.Home].HouseRents["h2"];

    public void Dispose() => life.Dispose();

    /// <summary>
    /// The constructor has already put the hero in h2, so moving down to h1 leaves h2 his. The last
    /// case lacks h1: no second has ticked before the move to hp, so h1 was never noted, and a
    /// premium home doesn't bring the lower ones with it.
    /// </summary>
    [Theory]
    [InlineData("h3", "h1 h2 h3")]
    [InlineData("h1", "h1 h2")]
    [InlineData("hp", "h2 hp")]
    public void The_hero_owns_all_homes_that_he_has_lived_in_and_all_below_his_regular_one(string home, string owned)
    {
        Service.ChangeProperty(PropertyType.Home, home);
        Assert.Equal(owned, string.Join(' ', life.Data.Environment[PropertyType.Home].All.Select(h => h.ID).Where(Service.IsHouseOwned)));
    }

    [Fact]
    public void Moving_to_a_premium_home_keeps_the_lower_homes()
    {
        // Every second, the lower homes are noted as his.
        life.Context.Events.Lifecycle.OnSecondTick.OnNext(default);
        // The move must follow the tick. Without the tick this is the "hp" case above, where h1 is
        // not owned.
        Service.ChangeProperty(PropertyType.Home, "hp");
        Assert.True(Service.IsHouseOwned("h1"));
    }

    [Fact]
    public void An_improvement_of_a_home_goes_on_while_the_game_is_closed()
    {
        // Each improvement can be started once. The others don't exist, or belong to a home that can't be let or isn't his.
        Assert.True(Service.TryStartHouseUpgrade("h2", 0));
        Assert.False(Service.TryStartHouseUpgrade("h2", 0));
        Assert.True(Service.TryStartHouseUpgrade("h2", 2));
        Assert.False(Service.TryStartHouseUpgrade("h2", 3));
        Assert.False(Service.TryStartHouseUpgrade("h1", 0));
        Assert.False(Service.TryStartHouseUpgrade("hp", 0));

        // Half of the time is over after 120 seconds, so improvement 0 takes 240 in all.
        // Collecting it now is refused.
        life.Pass(120);
        Assert.Equal((0.5f, 120), (Service.GetHouseUpgradeProgress01("h2", 0), Service.GetHouseUpgradeRemaining("h2", 0).TotalSeconds));
        Assert.False(Service.TryCollectHouseUpgrade("h2", 0));
        // The other 120 seconds pass while the game is closed: 120 + 120 = 240, so improvement 0
        // is ready. Improvement 1 was never started, and time alone doesn't change that.
        life.Reopen(120);
        Assert.Equal((HouseUpgradeState.ReadyToCollect, HouseUpgradeState.NotStarted),
            (Service.GetHouseUpgradeState("h2", 0), Service.GetHouseUpgradeState("h2", 1)));
        Assert.True(Service.TryCollectHouseUpgrade("h2", 2));
        Assert.False(Service.TryCollectHouseUpgrade("h2", 2));
        // Improvement 0 is ready but not collected, so the save lists only 2 as completed.
        Assert.Equal([2], life.Saved().Environment.Environments[PropertyType.Home].HouseRents!["h2"].CompletedUpgradeIndexes!);
    }

    [Fact]
    public void A_finished_improvement_stays_finished_when_the_clock_is_set_back()
    {
        Service.TryStartHouseUpgrade("h2", 0);
        life.Pass(240);
        Assert.Equal(HouseUpgradeState.ReadyToCollect, Service.GetHouseUpgradeState("h2", 0));
        // The question above only reads the state. This tick gives the service the chance to note
        // the finished improvement before the clock goes back by an hour. Judged by the clock
        // alone, it would be running again.
        life.Context.Events.Lifecycle.OnSecondTick.OnNext(default);
        life.Pass(-3600);
        Assert.True(Service.TryCollectHouseUpgrade("h2", 0));
    }

    [Fact]
    public void An_advert_finishes_one_or_all_improvements()
    {
        for (var i = 0; i < 3; i++)
            Service.TryStartHouseUpgrade("h2", i);
        // An advert ends only a running improvement, so the second call for the same one is
        // refused. The call for all then ends 0 and 2, and its repeat finds none running.
        Assert.True(Service.TrySkipHouseUpgradeByAd("h2", 1));
        Assert.False(Service.TrySkipHouseUpgradeByAd("h2", 1));
        Assert.True(Service.TrySkipAllHouseUpgradesByAd("h2"));
        Assert.False(Service.TrySkipAllHouseUpgradesByAd("h2"));
        // Skipping makes an improvement ready but doesn't complete it, so each one must still be
        // collected.
        Assert.All([0, 1, 2], i => Assert.True(Service.TryCollectHouseUpgrade("h2", i)));
    }

    /// <summary>
    /// Only whole half minutes count. With three stars, 95 seconds hold three of them, 3 × 200 =
    /// 600, while 3600 seconds would hold 120 but stop at the limit of 2000. With one star the
    /// limit of 100 is reached by the first payment.
    /// </summary>
    [Theory]
    [InlineData(1, 29, 0)]
    [InlineData(1, 30, 100)]
    [InlineData(1, 600, 100)]
    [InlineData(2, 600, 200)]
    [InlineData(3, 95, 600)]
    [InlineData(3, 3600, 2000)]
    public void Rent_is_paid_every_half_minute_up_to_a_limit(int stars, int seconds, double rent)
    {
        RentOut(stars);
        life.Pass(seconds);
        Assert.Equal(rent, Service.GetCollectableRent("h2"));
        Assert.Equal(rent > 0 ? HouseRentButtonState.Collect : HouseRentButtonState.Waiting, Service.GetHouseRentButtonState("h2"));
    }

    [Fact]
    public void Collected_rent_is_saved_with_the_new_start_time()
    {
        RentOut(1);
        life.Pass(45);
        Assert.True(Service.TryCollectRent("h2", out var reward));
        Assert.False(Service.TryCollectRent("h2", out var second));
        // One half minute of the 45 seconds is paid. The wait is then 30 seconds again and not 15,
        // because collecting starts the count anew and drops the rest.
        Assert.Equal((100, 0, 30), (reward, second, Service.GetTimeToNextRentChunk("h2").TotalSeconds));
        // The hero held 1000 before, and the refused second try added nothing.
        Assert.Equal(1100, life.Saved().Currency!.Currencies[CurrencyType.Money]);
    }

    [Fact]
    public void Only_a_home_with_all_improvements_can_be_let_and_get_stars()
    {
        // The limit of 100 is known even while the home is locked, but the income for a half
        // minute is still 0.
        Assert.Equal((HouseRentButtonState.Locked, 0, 100),
            (Service.GetHouseRentButtonState("h2"), Service.GetHouseRentChunkIncome("h2"), Service.GetMaxHouseRent("h2")));
        Assert.False(Service.TryStartRent("h2"));
        // Written straight into the state to save the starting, waiting and collecting. Completed
        // improvements alone don't allow a star yet: the rent must be running first.
        State.CompletedUpgradeIndexes = [0, 1, 2];
        Assert.False(Service.TryGetRentStarByAd("h2"));
        Assert.Equal(HouseRentButtonState.ReadyToStart, Service.GetHouseRentButtonState("h2"));
        Assert.True(Service.TryStartRent("h2"));
        Assert.False(Service.TryStartRent("h2"));
        Assert.True(Service.TryGetRentStarByAd("h2"));
        Assert.True(Service.TryGetRentStarByAd("h2"));
        Assert.False(Service.TryGetRentStarByAd("h2"));
        // Starting the rent gives the first star and two adverts add the others. Three is the
        // most, so the last try was refused.
        Assert.Equal(3, Service.GetRentStars("h2"));
    }

    /// <summary>
    /// After 45 seconds the second half minute is half over: 15 seconds left, progress 0.5. With
    /// three stars the limit is reached after 2000 / 200 = 10 payments, or 300 seconds, and from
    /// then on nothing is left to wait for. A clock set back before the start counts as no time
    /// passed.
    /// </summary>
    [Theory]
    [InlineData(3, 0, 30, 0, false)]
    [InlineData(3, 45, 15, 0.5f, false)]
    [InlineData(3, 300, 0, 1, true)]
    [InlineData(1, 30, 0, 1, true)]
    [InlineData(1, -60, 30, 0, false)]
    public void The_time_and_progress_to_the_next_rent_are_calculated(int stars, int seconds, double left, float progress, bool isFull)
    {
        RentOut(stars);
        life.Pass(seconds);
        Assert.Equal((left, progress, isFull), (
            Service.GetTimeToNextRentChunkUntilMax("h2").TotalSeconds,
            Service.GetHouseRentChunkProgress01UntilMax("h2"),
            Service.IsHouseRentAccumulationMaxReached("h2")));
    }

    [Fact]
    public void A_home_without_a_limit_for_its_rent_pays_nothing()
    {
        Service.ChangeProperty(PropertyType.Home, "hp");
        // The state has all else that rent needs, with an hour gone since the start, so the zero
        // comes from the missing limit. Such a home doesn't count as full either.
        life.Data.Environment[PropertyType.Home].HouseRents["hp"] = new()
        {
            CompletedUpgradeIndexes = [0, 1, 2],
            IsRentActive = true,
            Stars = 3,
            RentStartTime = life.Game.Clock.UtcNow.AddHours(-1),
        };
        Assert.Equal((0, false), (Service.GetCollectableRent("hp"), Service.IsHouseRentAccumulationMaxReached("hp")));
    }

    [Fact]
    public void Damaged_progress_of_homes_is_corrected()
    {
        // Saved first, so that there is a complete save to damage.
        life.Services.Save.HardSave();
        var saved = life.Saved();
        var now = life.Game.Clock.UtcNow;
        var houses = saved.Environment.Environments[PropertyType.Home].HouseRents!;
        houses["gone"] = new();
        houses["h3"] = new() { CompletedUpgradeIndexes = [0, 1, 2], Stars = 3, IsRentActive = true };
        // Improvement 2 is listed twice and 5 doesn't exist, so [2] is left. Number 2 is dropped
        // from the ready ones as it is already completed. Of the timers, the empty one goes, 1
        // goes because it is ready, and of the two for 0 the one that ends sooner stays.
        houses["h2"] = new()
        {
            CompletedUpgradeIndexes = [2, 2, 5],
            ReadyToCollectUpgradeIndexes = [2, 1],
            ActiveUpgradeTimers = [null!, new() { UpgradeIndex = 0, EndTime = now.AddDays(2) },
                new() { UpgradeIndex = 0, EndTime = now.AddDays(1) }, new() { UpgradeIndex = 1 }],
            Stars = 3,
            IsRentActive = true,
        };
        life.Load(saved);
        Assert.Equal([2], State.CompletedUpgradeIndexes);
        Assert.Equal([1], State.ReadyToCollectUpgradeIndexes);
        Assert.Equal([(0, now.AddDays(1))], State.ActiveUpgradeTimers.Select(timer => (timer.UpgradeIndex, timer.EndTime)));
        // With one of three improvements completed the stars fall to 0, and the missing start time
        // becomes the time of loading.
        Assert.Equal((0, now), (State.Stars, State.RentStartTime));
        // The unknown home is dropped. h3 keeps its entry, but its rent is stopped, as the hero
        // lives in h2 and hasn't reached h3.
        Assert.Equal(["h1", "h2", "h3"], life.Data.Environment[PropertyType.Home].HouseRents.Keys.Order());
        Assert.False(life.Data.Environment[PropertyType.Home].HouseRents["h3"].IsRentActive);
    }

    private void RentOut(int stars)
    {
        // The improvements must be complete before the rent is started, or the start is refused.
        // The stars are set last because the start gives its own first star. Rent time counts from
        // this call, so tests pass time after it.
        State.CompletedUpgradeIndexes = [0, 1, 2];
        Service.TryStartRent("h2");
        State.Stars = stars;
    }
}
