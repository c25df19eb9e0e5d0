/*
 * The speed of time and the permission to change it are set through the service and checked in its
 * dynamic data. Time stands still until a test moves the clock, and expiry is noticed only when
 * Tick publishes a second. The order of clock, GameApi.Run and Tick therefore decides the outcome.
 */
namespace Tovlin.Game.Tests.Simulation.Cycle;

public sealed class TimeSpeedTests : IDisposable
{
    private readonly FrameOfGame game = new();

    private TimeManagementService Service => game.Context.Services.TimeManagement;

    private TimeManagementContainer.Dynamic Speed => game.Context.DynamicData.TimeManagement;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(TimeState.Pause, 0)]
    [InlineData(TimeState.Normal, 1)]
    [InlineData(TimeState.SpeedUp, 2)]
    public void Each_speed_has_the_right_factor(TimeState state, float factor)
    {
        Service.SetTimeSpeed(state);
        Assert.Equal((state, factor), (Speed.CurrentState, Speed.TimeModifier));
    }

    [Fact]
    public void A_limited_permission_for_the_speed_of_time_runs_out_during_a_life()
    {
        // The second grant adds to what is left of the first: 3600 - 60 + 3600 = 7140.
        Service.MakeTimedAvailable(3600);
        game.Clock.UtcNow += TimeSpan.FromMinutes(1);
        Service.MakeTimedAvailable(3600);
        Assert.Equal(7140, Speed.AvailableTime);

        Service.SetTimeSpeed(TimeState.SpeedUp);
        game.Clock.UtcNow += TimeSpan.FromSeconds(7140);
        // The time is already up, but the permission survives this tick because Run has not been
        // called. The tick after Run locks it and also returns the speed to normal.
        Tick();
        Assert.Equal(TimeFeature.AvailableTimeLimited, Speed.TimeFeature);
        game.Context.DynamicData.GameApi.Run();
        Tick();
        Assert.Equal((TimeFeature.Locked, TimeState.Normal, 1), (Speed.TimeFeature, Speed.CurrentState, Speed.TimeModifier));
    }

    [Fact]
    public void A_permanent_permission_for_the_speed_of_time_is_saved()
    {
        Service.BoughtFeature();
        // A timed grant after the purchase must not turn the permanent permission into a limited
        // one. It is saved with an end time of -1.
        Service.MakeTimedAvailable(60);
        game.Context.DynamicData.GameApi.Run();
        Tick();
        var saved = new PersistentData();
        game.Context.Events.SaveLoad.BeforeDataSave!(saved);
        Assert.Equal((TimeFeature.Available, -1), (saved.TimeManagement.TimeFeature, saved.TimeManagement.EndTime));
        Assert.True(game.Context.DynamicData.IAP.TimeControlBought);
    }

    private void Tick() => game.Context.Events.Lifecycle.OnSecondTick.OnNext(game.Clock.UtcNow);
}
