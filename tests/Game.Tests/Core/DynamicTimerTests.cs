/*
 * Steps the world by fixed amounts and checks a timer's ticks and callbacks, and the frame rates
 * that a counter derives from the lengths of the frames.
 */
using R3;

namespace Tovlin.Game.Tests.Core;

public sealed class DynamicTimerTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_timer_repeats_pauses_with_the_game_and_can_be_restarted_by_its_callback()
    {
        using var timer = new DynamicTimer();
        var heard = "";
        timer.Observer.TickObservable!.Subscribe(_ => heard += ".");
        timer.StartRepeatly(9, null);
        // Replaces the 9 s timer. In steps of 0.25 s, 0.4 s are over at each second step, so four
        // steps give "..!..!". The second at scale 0 adds nothing, although ignore_timescale is
        // set.
        timer.StartRepeatly(0.4f, () => heard += "!", ignore_timescale: true);
        world.Run(1, 0.25);
        world.Clock.Scale = 0;
        world.Run(1, 0.25);
        Assert.Equal("..!..!", heard);

        world.Clock.Scale = 1;
        // The timer of 0 s ends at once and its callback starts 5 s, of which at most four steps
        // of 0.25 s are gone: 4 to 4.25 remain.
        timer.Start(0, () => timer.Start(5, null));
        world.Run(1, 0.25);
        Assert.InRange(timer.CurrentTime, 4, 4.25);
    }

    [Fact]
    public void The_average_frame_rate_is_calculated_from_the_last_samples()
    {
        var counter = new SceneObject("Counter").Add<FrameRateService>();
        (counter.fpsPoolCount, counter.UpdateTextCounter) = (1, true);
        Array.ForEach([1 / 4.0, 1 / 8.0, 0, 1 / 32.0], world.Step);
        // The average 20 is the mean of 8 and 32. The frame of length 0 gives no sample, and the 4
        // has already dropped out.
        Assert.Equal((32, 20), (counter.FPS.CurrentValue, counter.FPSAverage.CurrentValue));
    }
}
