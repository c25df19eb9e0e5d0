/*
 * Runs the scroll animation in a bare world and checks where the content stands after a given
 * time. The constructor builds a list whose rows lie 120 apart, gap included; each test then
 * starts a scroll, lets frames pass and reads the offset.
 */
namespace Tovlin.Game.Tests.Unopened;

public sealed class ScrollAnimationTests : IDisposable
{
    private readonly World world = new();
    private readonly ScrollRectAnimationForGridLayout animation;

    public ScrollAnimationTests()
    {
        var list = new SceneObject("List");
        var content = list.Add<ScrollView>().Content = new("Content", list);
        list.Add<TapTarget>();
        content.Placement.SizeDelta = new(100, 9000);
        content.Add<GridLayout>().Gap = 20;
        animation = list.Add<ScrollRectAnimationForGridLayout>();
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void The_list_scrolls_to_a_row_in_the_given_time_and_stops_there()
    {
        animation.ScrollToElementForDuration(10, 2);
        world.Run(1);
        // Row 10 lies at 10 × 120 = 1200, and half of the two seconds have passed.
        Assert.Equal(600, animation.Offset, 0.1);
        // This begins while the first scroll is still under way, so it must replace it and turn
        // back to 2 × 120 = 240.
        animation.ScrollToElementFastToSlow(2, 3);
        world.Run(1);
        Assert.Equal((240, false), (animation.Offset, animation.Enabled));
    }

    [Fact]
    public void A_touch_stops_the_scrolling()
    {
        animation.ScrollToElementBySpeed(10, 240);
        world.Run(0.5);
        world.Input.ReportDown(default);
        world.Step();
        world.Input.ReportUp(default);
        world.Run(1);
        // Half a second at 240 gives 120. Without the touch, the later second would have carried
        // the list further.
        Assert.Equal(120, animation.Offset, 0.1);
    }

    [Fact]
    public void Scrolling_is_cancelled_if_other_code_keeps_moving_the_content()
    {
        using var log = new LogBook();
        animation.ScrollToElementBySpeed(10, 240);
        world.FrameEnded += () => animation.Offset += 3;
        world.Run(1);
        Assert.Equal(["Scroll animation was contested for a few frames, canceling..."], log.Errors);
    }
}
