/*
 * Checks the rules of the gym on a small table of three levels that the constructor puts in place.
 * A row gives the points that complete a level, and for each activity its reward and its time.
 * Tests set the level and points, run an activity or an advert through the service, and read the
 * state back. The updates counter records how often the gym reported a change, from the moment the
 * constructor subscribed.
 */
using R3;
using Tovlin.Game.Tests.Simulation;

namespace Tovlin.Game.Tests.Features.Gyms;

public sealed class GymTests : IDisposable
{
    private readonly SmallLife life = new();
    private int updates;

    public GymTests()
    {
        life.Context.Events.Gym.OnUpdated.Subscribe(_ => updates++);
        // The row is chosen by the current level, counted from 0. Level 3 lies beyond the last row
        // and is the highest; rewards there still come from the third row. Activity 0 uses Points1
        // and Timer1, activity 3 uses Points4 and Timer4.
        life.Context.StaticData.Gym.List =
        [
            new() { Points = 100, Points1 = 30, Timer1 = 60, Points4 = 350, Timer4 = 600 },
            new() { Points = 200, Points1 = 40, Timer1 = 70, Points4 = 400, Timer4 = 700 },
            new() { Points = 400, Points1 = 50, Timer1 = 80, Points4 = 500, Timer4 = 800 },
        ];
    }

    private GymService Gym => life.Services.Gym;

    private GymContainer.Dynamic State => life.Data.Gym;

    public void Dispose() => life.Dispose();

    [Fact]
    public void An_activity_goes_on_while_the_game_is_closed_and_pays_once()
    {
        Gym.StartActivity(0);
        // Ignored, because an activity is already running: the remaining time is still the 60 of
        // the first one. The claim that follows comes too early and changes nothing either.
        Gym.StartActivity(3);
        Gym.Claim();
        Assert.Equal((true, false, 60),
            (Gym.GetActivityStatus().Active, Gym.GetActivityStatus().Ready, Gym.GetActivityStatus().Remaining.TotalSeconds));
        // The advert raises the level to 1 before the claim. The reward is then 40 from the second
        // row and not 30 from the row where the activity began.
        Gym.WatchAd();
        life.Reopen(60);
        Gym.Claim();
        Assert.Equal((1, 40, (false, false, TimeSpan.Zero)), (State.Level, State.Points, Gym.GetActivityStatus()));
    }

    /// <summary>
    /// From level 0, activity 3 brings 350 points: 100 and 200 complete two levels and 50 remain.
    /// At level 2, 390 and 500 make 890, less 400 leaves 490. At level 3 points only add up, 5 and
    /// 50 to 55. Activity 9 does not exist and pays nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 3, 2, 50)]
    [InlineData(2, 390, 3, 3, 490)]
    [InlineData(3, 5, 0, 3, 55)]
    [InlineData(0, 7, 9, 0, 7)]
    public void Points_can_complete_several_levels(int level, int points, int activity, int newLevel, int newPoints)
    {
        (State.Level, State.Points) = (level, points);
        Gym.StartActivity(activity);
        Gym.SkipCurrentActivityByAd();
        Gym.SkipCurrentActivityByAd();
        Gym.Claim();
        Assert.Equal((newLevel, newPoints), (State.Level, State.Points));
        Assert.Equal(activity == 9 ? 1 : 2, updates);
    }

    /// <summary>
    /// An advert moves to the next level with 0 points, so the 80 gathered are not carried over. At
    /// the highest level it changes nothing and reports no update.
    /// </summary>
    [Theory]
    [InlineData(0, 80, 1, 0, 1)]
    [InlineData(3, 80, 3, 80, 0)]
    public void An_advert_completes_one_level(int level, int points, int newLevel, int newPoints, int told)
    {
        (State.Level, State.Points) = (level, points);
        Gym.WatchAd();
        Assert.Equal((newLevel, newPoints, told), (State.Level, State.Points, updates));
    }

    [Fact]
    public void Without_a_table_no_activity_starts()
    {
        // With no rows there is neither a timer nor a goal, so both calls must leave the state as
        // it was.
        life.Context.StaticData.Gym.List = [];
        Gym.StartActivity(0);
        Gym.AddTapStrength(5);
        Assert.Equal((GymContainer.NoActivity, 0), (State.CurrentActivityIndex, State.Points));
    }

    [Fact]
    public void Strength_is_reset_in_the_next_life()
    {
        // 120 points complete the first level for 100 and leave 20, so the death has both a level
        // and points to reset.
        Gym.AddTapStrength(120);
        Assert.Equal((1, 20), (State.Level, State.Points));
        life.Die();
        Assert.Equal((0, 0), (State.Level, State.Points));
    }
}
