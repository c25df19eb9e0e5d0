using Tovlin.Engine.Windowing;
using static SDL.SDL3;

namespace Tovlin.Engine.Tests.Windowing;

public class GameWindowTests
{
    [Fact]
    public void A_frame_that_fails_ends_the_game_only_after_it_was_told_to_save()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy");
        using var world = new World();
        using var window = new GameWindow(world, new() { Size = (270, 480), Drawing = DrawingWay.Memory });
        var told = new List<string>();
        world.Life.FocusChanged += _ => told.Add("leaving");
        world.Life.Quitting += () => told.Add("quitting");
        world.FrameEnded += () => throw new InvalidOperationException("broken");

        Assert.Throws<InvalidOperationException>(window.Run);
        Assert.Equal(["leaving", "quitting"], told);
    }
}
