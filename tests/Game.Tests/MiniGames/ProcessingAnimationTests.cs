/*
 * Checks the final value and the number of end reports of three rotation animations, which RunOut
 * updates in fixed steps.
 */
namespace Tovlin.Game.Tests.MiniGames;

/// <summary>Where something that turns comes to rest.</summary>
public sealed class ProcessingAnimationTests
{
    /// <summary>
    /// The target is a quarter of a turn. A start before the quarter ends in the next turn, as 30
    /// does at 360 + 90 = 450, and a start past it ends one turn later, as 110 does at 720 + 90 =
    /// 810.
    /// </summary>
    [Theory]
    [InlineData(1, 0.1f, 1.25f)]
    [InlineData(1, 0.3f, 2.25f)]
    [InlineData(360, 30, 450)]
    [InlineData(360, 110, 810)]
    public void The_rotation_stops_at_its_target_after_at_least_half_a_turn_and_reports_it_once(float turn, float start, float end)
    {
        var run = new ProcessingAnimationFullValue { CurrentValue = start, EndValueMod = turn / 4 };
        (run.ProcessingAnimationSettings.FullCycleValue, run.ProcessingAnimationSettings.ActiveSpeed) = (turn, turn / 2);
        Assert.Equal((end, 1), RunOut(run));
    }

    [Fact]
    public void A_rotation_that_is_completed_early_stops_within_the_same_turn()
    {
        var run = new ProcessingAnimationValue { CurrentValue = 2.8f, EndValueMod = -0.3f };
        run.Complete();
        // RunOut sets its callbacks after Complete, so it must see no further report.
        Assert.Equal(0, RunOut(run).Ends);
        // Two whole turns plus the offset of -0.3 give 1.7.
        Assert.Equal(1.7f, run.CurrentValue, 4);
    }

    [Fact]
    public void A_value_that_follows_a_curve_ends_exactly_with_the_curve()
    {
        var run = new ProcessingAnimationFullValueWithCurve { Settings = { StartTime = 0.25f, ActiveTime = 0.25f, EndTime = 0.25f } };
        var (last, ends) = RunOut(run);
        // The three phases add up to 0.75, which falls between the steps at 0.72 and 0.76, so the
        // last value must not overshoot.
        Assert.Equal(0.75f, last, 4);
        Assert.Equal(1, ends);
    }

    private static (float Last, int Ends) RunOut(IProcessingAnimation run)
    {
        var (last, ends) = (0f, 0);
        (run.OnValueChanged, run.OnFinished) = (value => last = value, () => ends++);
        // Runs for four seconds, well past the end, so that a second report would be counted.
        for (var frame = 0; frame < 100; frame++)
            run.Update(0.04f);
        return (last, ends);
    }
}
