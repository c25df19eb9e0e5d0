/*
 * Checks that a bar is still short of full after 0.16 seconds of filling, yet gets from there to
 * zero within 0.15 seconds.
 */
namespace Tovlin.Game.Tests.Core.Views;

public class ProgressBarTests
{
    [Fact]
    public void The_bar_empties_faster_than_it_fills()
    {
        using var world = new World();
        var bar = new SceneObject("Bar").Add<ProgressBarContent>();
        var fill = bar.FillImage = bar.Object.Add<Image>();
        fill.FillAmount = 0;
        bar.SetValueAnimated(1);
        world.Run(0.16);
        var half = fill.FillAmount;
        Assert.InRange(half, 0.4f, 0.95f);

        bar.SetValueAnimated(0);
        Assert.Equal(half, fill.FillAmount);
        world.Run(0.15);
        Assert.Equal(0, fill.FillAmount);
    }
}
