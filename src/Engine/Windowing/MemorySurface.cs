using SDL;
using SkiaSharp;
using Tovlin.Engine.Drawing;
using static SDL.SDL3;

namespace Tovlin.Engine.Windowing;

/// <summary>Draws into the window's own pixels. They stay from frame to frame, so only what has changed is drawn and shown.</summary>
internal sealed unsafe class MemorySurface(string title, int width, int height) : DrawingSurface(title, width, height, Flags())
{
    private SKSurface? surface;
    private (nint Pixels, int Width, int Height) madeFor;

    public override bool Draw(int width, int height, Renderer renderer)
    {
        // SDL makes a new surface whenever the window changes its size.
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
        // Else X11 would get the pixels through the slow OpenGL that this is here to avoid. Other desktops know no other way.
        if (SDL_GetCurrentVideoDriver() == "x11")
            SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        return 0;
    }
}
