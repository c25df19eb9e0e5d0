/*
 * Checks how a Slider turns values into the places of its fill and handle, and pointer positions
 * back into values. The track is 400 wide around the origin, so a value v from 0 to 1 stands at x
 * = -200 + 400 * v, and the tests compute with that. Tests with dragging switch Interactable on
 * first; without it the slider is a mere progress bar.
 */
using System.Numerics;
using Tovlin.Engine.Headless;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Tests.Input;
using Tovlin.Engine.Widgets;

namespace Tovlin.Engine.Tests.Widgets;

public sealed class SliderTests : IDisposable
{
    private readonly World world = new();
    private readonly List<float> told = [];
    private readonly Slider slider;
    private readonly SceneObject track = Stage.Box("Track", 0, 0, 400, 40);

    public SliderTests()
    {
        slider = track.Add<Slider>();
        slider.Fill = new("Fill", track);
        // Pins the fill to the left edge over the full height, leaving its width to the slider.
        slider.Fill.Placement.AnchorMax = new(0, 1);
        slider.Fill.Placement.SizeDelta = Vector2.Zero;
        slider.Handle = new("Handle", track);
        slider.Handle.Placement.SizeDelta = new(40, 40);
        slider.ValueChanged += told.Add;
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_handle_that_is_held_off_its_middle_reaches_the_end()
    {
        (slider.Interactable, slider.Value) = (true, 0.5f);
        // At 0.5 the handle's middle is at 0, so the grip is 15 off. Less that offset the pointer
        // ends at 285, still past the end at 200.
        world.Drag(new(15, 0), new(300, 0));
        Assert.Equal(1, slider.Value);
    }

    [Theory]
    [InlineData(0, 1, false, 0.25f, 0.25f)]
    [InlineData(0, 1, false, 7f, 1f)]
    [InlineData(0, 1, false, -3f, 0f)]
    [InlineData(0, 1, false, float.NaN, 0.5f)]
    [InlineData(0, 1, false, float.PositiveInfinity, 1f)]
    [InlineData(10, 20, false, 5f, 10f)]
    [InlineData(0, 10, true, 6.6f, 7f)]
    [InlineData(0, 0, false, 5f, 0f)]
    [InlineData(5, 1, false, 3f, 5f)]
    public void Values_stay_between_the_ends(float min, float max, bool whole, float value, float expected)
    {
        // Gives NaN something to keep: that case expects 0.5 again. With reversed ends, 5 and 1,
        // the result is Min.
        slider.Value = 0.5f;
        (slider.Min, slider.Max, slider.WholeNumbers) = (min, max, whole);
        slider.Value = value;
        Assert.Equal(expected, slider.Value);
        // Also holds for Min equal to Max, where a plain division would be 0 / 0.
        Assert.InRange(slider.Fraction, 0, 1);
    }

    [Fact]
    public void Fill_and_handle_stand_at_the_value_at_once()
    {
        slider.Value = 0.75f;
        Assert.Equal(100, slider.Handle!.Placement.CanvasPosition.X);
        Assert.Equal((-200, 100), (slider.Fill!.Placement.CanvasBounds().XMin, slider.Fill.Placement.CanvasBounds().XMax));

        // A little progress shows as a round dot, none as nothing, also when the track gets its size later.
        slider.Value = 0.01f;
        // 0.01 of 400 would be 4 wide; the fill is widened to the track's height of 40.
        Assert.Equal(40, slider.Fill.Placement.Width, 3);
        track.Placement.SizeDelta = new(800, 60);
        // A new track size reaches the fill with the next step, whereas a new value shows at once.
        // The resize is not reported as a change of value.
        world.Step();
        Assert.Equal(60, slider.Fill.Placement.Width, 3);
        slider.Value = 0;
        Assert.Equal(0, slider.Fill.Placement.Width);
        Assert.Equal([0.75f, 0.01f, 0f], told);
    }

    [Fact]
    public void The_player_drags_from_the_handle_or_jumps_to_the_pointer()
    {
        slider.Interactable = true;
        slider.Value = 0.5f;
        // Held 15 off its middle, the handle ends at 100, which is 300 / 400 = 0.75. The tap at
        // -100 misses the handle and jumps to 100 / 400 = 0.25.
        world.Drag(new(15, 0), new(115, 0));
        Assert.Equal(0.75f, slider.Value, 3);
        world.TapAt(new(-100, 5));
        Assert.Equal(0.25f, slider.Value, 3);
        world.Drag(new(-100, 0), new(900, 300));
        Assert.Equal(1, slider.Value);
    }

    [Fact]
    public void A_progress_bar_leaves_presses_to_the_button_it_lies_on()
    {
        var clicks = 0;
        var card = Stage.Box("Card", 0, 0, 600, 200);
        card.Add<Button>().Clicked += () => clicks++;
        track.SetParent(card);
        // The point is within the track, yet the card below gets the click and the value stays 0.
        world.TapAt(new(150, 0));
        Assert.Equal((1, 0f), (clicks, slider.Value));
    }
}
