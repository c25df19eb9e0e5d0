/*
 * Runs game windows on SDL's "dummy" and "offscreen" video drivers and checks what they do with a
 * failing frame, a stored place, a reset graphics device and a changing size. The tests set the
 * driver hint before they create the window, because SDL picks its driver when video starts. They
 * then hook handlers to the world or the window and call Run, which lasts until a handler throws
 * or closes the window. What the handlers noted or the window stored is checked afterwards.
 */
using System.Numerics;
using SDL;
using SkiaSharp;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Tests.Drawing;
using Tovlin.Engine.Windowing;
using static SDL.SDL3;

namespace Tovlin.Engine.Tests.Windowing;

/// <summary>SDL damages memory if two threads use its windows and its sound at once, so tests of the two take turns.</summary>
[Collection("SDL")]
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

    /// <summary>The screen of the "dummy" video driver is 1024 by 768.</summary>
    [Theory]
    [InlineData("400 60 360 640", "400 60 360 640")]
    [InlineData("5000 -900 360 640", "664 32 360 640")]
    [InlineData("0 0 360 640", "0 32 360 640")]
    [InlineData("0 0 2160 3840", "0 32 389 691")]
    public void The_window_comes_back_where_it_was_left_but_never_off_the_screen(string left, string found)
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "dummy");
        using var world = new World();
        // The numbers are x, y, width and height. With 5000 -900, x ends at 1024 - 360 = 664 and y
        // at 32. The oversized 2160 by 3840 shrinks to 389 by 691 and so keeps its shape of 9 to
        // 16.
        world.Preferences.SetText("window.place", left);
        using var window = new GameWindow(world, new() { Drawing = DrawingWay.Memory });
        world.FrameEnded += window.Close;
        window.Run();
        // The window isn't disposed yet, so its place must be stored by the time Run returns.
        Assert.Equal(found, world.Preferences.GetText("window.place"));
    }

    /// <summary>A machine that has no OpenGL at all begins in memory, and must go on there as well.</summary>
    [Fact]
    public unsafe void When_the_graphics_driver_is_reset_the_game_goes_on_in_memory()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        var told = new List<string>();
        // Listening begins before the window exists, so that a start in memory is heard too.
        Log.Written += Listen;
        using var world = new World();
        using var window = new GameWindow(world, new() { Size = (270, 480), Drawing = DrawingWay.OpenGl });
        var (frames, pictures) = (0, 0);
        window.Drawn += () =>
        {
            var reset = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_RENDER_DEVICE_RESET };
            // Only the first picture asks for a reset, otherwise each new picture would cause
            // another one. SDL copies the event into its queue, so a local variable will do.
            if (++pictures == 1)
                SDL_PushEvent(&reset);
        };
        world.FrameEnded += () =>
        {
            // Six frames leave time to handle the reset and to draw again, which the check for
            // more than one picture needs.
            if (++frames == 6)
                window.Close();
        };

        window.Run();
        Log.Written -= Listen;
        Assert.True(pictures > 1);
        Assert.Contains("Drawing in memory", told);

        void Listen(LogEntry entry) => told.Add(entry.Text);
    }

    /// <summary>On a machine without OpenGL the graphics hardware holds no pictures, and the test passes.</summary>
    [Fact]
    public void Pictures_for_former_sizes_of_the_window_leave_the_graphics_hardware()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        using var world = new World { PacesFrames = false };
        using var window = new GameWindow(world, new() { Size = (270, 480), Drawing = DrawingWay.OpenGl });
        var image = new SceneObject("backdrop").Add<Image>();
        (image.Sprite, image.Placement.SizeDelta) = (new(new Easel.Quarters()), new(1000));
        var held = new List<long>();
        window.Drawn += () =>
        {
            // The tiny surface only serves to reach the graphics context. In memory there is none,
            // so the count stays 0.
            using var sheet = world.Renderer.Rasters.CreateSurface(1, 1)!;
            var bytes = 0L;
            (sheet.Context as GRContext)?.GetResourceCacheUsage(out _, out bytes);
            held.Add(bytes);
        };
        world.FrameEnded += () =>
        {
            // No size comes twice, so pictures kept for former sizes would pile up until the width
            // reaches 310.
            world.PixelSize += new Vector2(1, 2);
            if (world.PixelSize.X >= 310)
                window.Close();
        };

        window.Run();
        Assert.InRange(held[^1], 0, held[0] * 2);
    }
}
