/*
 * Checks the motion of a vertical ScrollView: gliding, swinging past an end, dragging, the wheel
 * and jumps by code. Tests give the view a speed or simulated input, run the world for some time,
 * and read how far the content has moved. Several repeat this at different frame rates, calling
 * Build for a fresh world so that a run starts at the top and at rest.
 */
using System.Numerics;
using Tovlin.Engine.Headless;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Tests.Input;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Tests.Widgets;

/// <summary>A view 400 high with a content of 2000, seen from its top.</summary>
public sealed class ScrollViewTests : IDisposable
{
    /// <summary>
    /// Given a world at once, because Build begins by disposing the present one, even on its first
    /// call from the constructor.
    /// </summary>
    private World world = new();
    private ScrollView view = null!;
    private SceneObject content = null!;

    public ScrollViewTests() => Build();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// 0 at the top. It grows as the content moves up, to 2000 - 400 = 1600 at the end.
    /// </summary>
    private float Scrolled => content.Placement.AnchoredPosition.Y;

    [Fact]
    public void A_gliding_view_moves_equally_far_at_every_frame_rate()
    {
        var ways = new List<float>();
        foreach (var rate in new[] { 24, 60, 144 })
        {
            Build();
            view.Velocity = new(0, 1500);
            world.Run(0.5, 1.0 / rate);
            ways.Add(Scrolled);
            world.Run(5, 1.0 / rate);
            ways.Add(Scrolled);
        }

        // The speed keeps 0.135 of itself each second: 1500 * (1 - 0.135^t) / -ln 0.135.
        Assert.All(ways.Where((_, i) => i % 2 == 0), way => Assert.Equal(473.9f, way, 1.0f));
        // A glide without end would approach 1500 / 2.002 = 749.1. The expected way is a little
        // shorter, since the speed must become exactly zero and an exponential decay alone never
        // does.
        Assert.All(ways.Where((_, i) => i % 2 == 1), way => Assert.Equal(746.6f, way, 3.0f));
        Assert.Equal(Vector2.Zero, view.Velocity);
    }

    [Fact]
    public void Content_shorter_than_its_view_comes_to_rest_whatever_its_size_is()
    {
        // An uneven pivot and fractional heights give resting places that are not round numbers,
        // where rounding could keep a view trembling. The speed must still become exactly zero.
        content.Placement.Pivot = new(0.3f, 0.7f);
        for (var height = 100.1f; height < 400; height += 17.37f)
        {
            content.Placement.SizeDelta = content.Placement.SizeDelta with { Y = height };
            view.Velocity = new(0, 900);
            world.Run(2);
            Assert.Equal(Vector2.Zero, view.Velocity);
        }
    }

    [Fact]
    public void A_glide_swings_beyond_the_end_and_comes_to_rest_on_it()
    {
        foreach (var rate in new[] { 24, 60 })
        {
            Build();
            // 0.05 stands for 0.95 * 1600 = 1520, just 80 before the end, so the speed of 3000
            // carries the content past it.
            view.VerticalPosition = 0.05f;
            view.Velocity = new(0, 3000);
            var furthest = 0f;
            for (var i = 0; i < 2 * rate; i++)
            {
                world.Step(1.0 / rate);
                furthest = Math.Max(furthest, Scrolled);
            }

            // An overshoot of 30 to 65 beyond 1600 is wanted at both rates.
            Assert.InRange(furthest, 1630, 1665);
            Assert.Equal(1600, Scrolled);
            Assert.Equal(0, view.VerticalPosition);
        }
    }

    [Fact]
    public void A_flick_goes_on_by_itself_and_feels_alike_at_24_and_60_frames()
    {
        var ways = new List<float>();
        foreach (var rate in new[] { 24, 60 })
        {
            Build();
            world.Drag(new(0, -150), new(0, 150), 0.25, 1.0 / rate);
            var dragged = Scrolled;
            Assert.InRange(dragged, 250, 330);
            world.Run(5, 1.0 / rate);
            ways.Add(Scrolled - dragged);
        }

        // The drag covers 300 in 0.25 seconds, a speed of 1200. Gliding on from that would add at
        // most 1200 / 2.002 = 599.
        Assert.All(ways, way => Assert.InRange(way, 250, 600));
        // The bounds are reciprocal, 1 / 1.25 = 0.8, so it does not matter which rate goes
        // further.
        Assert.InRange(ways[0] / ways[1], 0.8, 1.25);
    }

    [Fact]
    public void A_press_stops_a_glide_and_the_next_one_clicks()
    {
        var clicks = 0;
        // As large as the content, so the button lies under the pointer wherever the view has
        // stopped.
        Stage.Box("Row", 0, 0, 400, 2000, content).Add<Button>().Clicked += () => clicks++;
        view.Velocity = new(0, 2000);
        world.Run(0.2);
        var place = Scrolled;
        world.TapAt(Vector2.Zero);
        world.Run(0.2);
        // The first tap is spent on stopping the glide: no click, and the content has not moved
        // since.
        Assert.Equal((0, place), (clicks, Scrolled));
        world.TapAt(Vector2.Zero);
        Assert.Equal(1, clicks);
        world.Drag(new(0, 0), new(0, 100));
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Dragging_beyond_the_end_gets_harder_and_comes_back()
    {
        world.Input.ReportDown(new(0, 150));
        world.Step();
        world.Input.ReportMove(new(0, 130));
        world.Step();
        world.Input.ReportMove(new(0, -170));
        world.Step();
        // The pointer goes down by 320 in all, but the content follows for little more than a
        // third of that.
        Assert.InRange(Scrolled, -130, -100);
        world.Input.ReportUp(new(0, -170));
        world.Run(1);
        Assert.Equal(0, Scrolled);

        // Without elasticity the same pull must not leave the top at all.
        view.Elasticity = 0;
        world.Drag(new(0, 150), new(0, -150));
        Assert.Equal(0, Scrolled);
    }

    [Theory]
    [InlineData(2000, 1, 0, 1)]
    [InlineData(2000, 0, 1600, 0)]
    [InlineData(2000, 0.25, 1200, 0.25)]
    [InlineData(2000, float.NaN, 0, 1)]
    [InlineData(300, 0, 0, 1)]
    public void The_position_can_be_set_and_read_as_a_fraction(float height, float set, float scrolled, float read)
    {
        // The fraction counts from the bottom, so the content stands at (1 - set) * (height -
        // 400): for 0.25 that is 0.75 * 1600 = 1200. Content of 300 has nowhere to go and reads 1.
        content.Placement.SizeDelta = new(0, height);
        view.Velocity = new(0, 500);
        var told = new List<Vector2>();
        view.ValueChanged += told.Add;
        view.VerticalPosition = set;
        // Running on shows that setting a position also ends the glide, as the speed of 500 would
        // add about 158 in this time. NaN moves nothing, so that case is read without running.
        if (!float.IsNaN(set))
            world.Run(0.5);
        Assert.Equal(scrolled, Scrolled, 2f);
        // An int as third argument means decimal places, a float as in the line above means a
        // tolerance.
        Assert.Equal(read, view.VerticalPosition, 3);
        Assert.Equal(0, view.HorizontalPosition);
        Assert.All(told, position => Assert.Equal(read, position.Y, 3));
    }

    [Fact]
    public void A_jump_by_code_leaves_no_speed_for_the_next_drag()
    {
        world.Step();
        view.VerticalPosition = 0.5f;
        world.Run(0.5);
        world.Drag(new(0, 0), new(0, 36), 1);
        world.Run(1);
        // The jump covers 800 and the slow drag 36. Were the jump counted as movement of the
        // pointer, the release would fling the content far beyond 840.
        Assert.Equal(820, Scrolled, 20f);
    }

    [Fact]
    public void The_wheel_scrolls_smoothly_to_the_end_and_a_horizontal_list_passes_it_on()
    {
        // As tall as the content, so the strip stays under the pointer even when the outer view is
        // at its end.
        var strip = Stage.Box("Strip", 0, 0, 400, 2000, content).Add<ScrollView>();
        strip.Vertical = false;
        strip.Content = Stage.Box("Cards", 0, 0, 1000, 100, strip.Object);
        world.Input.ReportMove(Vector2.Zero);
        world.Input.ReportWheel(new(0, -1));
        world.Step();
        // After one frame the content is on its way but not yet at the 150 of one notch.
        Assert.InRange(Scrolled, 1, 149);
        world.Run(1);
        Assert.Equal(150, Scrolled, 1f);

        world.Input.ReportWheel(new(0, -100));
        world.Run(1);
        // 100 notches would be 15000, so the end at 1600 cuts them short.
        Assert.Equal(1600, Scrolled, 1f);
        Assert.Equal(0, strip.Content.Placement.AnchoredPosition.X);
        world.Input.ReportWheel(new(1, 0));
        world.Run(1);
        Assert.Equal(-150, strip.Content.Placement.AnchoredPosition.X, 1f);
    }

    private void Build()
    {
        world.Dispose();
        world = new();
        view = Stage.Box("View", 0, 0, 400, 400).Add<ScrollView>();
        view.Horizontal = false;
        content = new("Content", view.Object);
        // Both anchors lie on the top edge and span the width, so a SizeDelta of (0, 2000) means
        // as wide as the view and 2000 high. With the pivot on top as well, position 0 is the top.
        content.Placement.AnchorMin = new(0, 1);
        content.Placement.AnchorMax = new(1, 1);
        content.Placement.Pivot = new(0.5f, 1);
        content.Placement.AnchoredPosition = Vector2.Zero;
        content.Placement.SizeDelta = new(0, 2000);
        view.Content = content;
    }
}
