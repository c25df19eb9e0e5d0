using SDL;
using SkiaSharp;
using Tovlin.Engine.Drawing;
using static SDL.SDL3;

namespace Tovlin.Engine.Windowing;

/// <summary>Draws directly into the window's pixels. They are kept from frame to frame, so only the changed parts are drawn.</summary>
internal sealed unsafe class MemorySurface(string title, int width, int height) : DrawingSurface(title, width, height, Flags())
{
    private SKSurface? surface;
    private (nint Pixels, int Width, int Height) madeFor;

    public override bool Draw(int width, int height, Renderer renderer)
    {
        // SDL creates a new surface whenever the window changes its size.
        var pixels = SDL_GetWindowSurface(Window);
        if (pixels is null)
            return false;
        if (surface is null || madeFor != (pixels->pixels, pixels->w, pixels->h))
        {
            surface?.Dispose();
            madeFor = (pixels->pixels, pixels->w, pixels->h);
            surface = SKSurface.Create(new(pixels->w, pixels->h, SKColorType.Bgra8888, SKAlphaType.Premul), pixels->pixels, pixels->pitch);
            renderer.ForgetPixels();
        }

        var changes = renderer.FindChanges();
        if (changes.IsEmpty || surface is null)
            return false;
        renderer.DrawChanges(surface.Canvas);
        var areas = stackalloc SDL_Rect[changes.Length];
        for (var i = 0; i < changes.Length; i++)
            areas[i] = new() { x = changes[i].Left, y = changes[i].Top, w = changes[i].Width, h = changes[i].Height };
        SDL_UpdateWindowSurfaceRects(Window, areas, changes.Length);
        return true;
    }

    public override void Dispose()
    {
        surface?.Dispose();
        base.Dispose();
    }

    private static SDL_WindowFlags Flags()
    {
        // Otherwise, SDL shows the pixels under X11 by OpenGL, which is slow without hardware. Other desktops have no alternative.
        if (SDL_GetCurrentVideoDriver() == "x11")
            SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        return 0;
    }
}
