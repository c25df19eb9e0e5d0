using SDL;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Services;
using static SDL.SDL3;

namespace Tovlin.Engine.Windowing;

public enum DrawingWay
{
    /// <summary>OpenGL if there is graphics hardware, otherwise memory, which costs much less than OpenGL in software.</summary>
    Cheapest,
    Memory,
    OpenGl,
}

/// <summary>A window of the desktop, and the way in which it is drawn: by graphics hardware, or in memory.</summary>
internal abstract unsafe class DrawingSurface : IDisposable
{
    protected DrawingSurface(string title, int width, int height, SDL_WindowFlags flags = 0)
    {
        flags |= SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        Window = SDL_CreateWindow(title, width, height, flags);
        if (Window is null)
            throw new InvalidOperationException($"No window can be opened: {SDL_GetError()}");
    }

    /// <summary>The window, which is hidden at first.</summary>
    public SDL_Window* Window { get; }

    public virtual GraphicsFacts Graphics => GraphicsFacts.Memory;

    /// <summary>Whether the surface can't be drawn on because its graphics hardware was reset.</summary>
    public virtual bool IsLost => false;

    /// <summary>
    /// Whether there may be graphics hardware. Loading OpenGL to find out takes a third of a second and 100 MB. Under Linux, device files
    /// tell it sooner.
    /// </summary>
    private static bool MayHaveHardware =>
        !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri") || File.Exists("/dev/nvidia0") || File.Exists("/dev/dxg");

    public static DrawingSurface Open(string title, int width, int height, DrawingWay way)
    {
        if (way == DrawingWay.OpenGl || (way == DrawingWay.Cheapest && MayHaveHardware))
        {
            GlSurface? gl = null;
            try
            {
                gl = new(title, width, height);
                gl.Connect();
                if (way == DrawingWay.OpenGl || !gl.IsSoftware)
                    return gl;
            }
            catch (Exception e)
            {
                Log.Warn($"No OpenGL here ({e.Message})");
            }

            gl?.Dispose();
        }

        return new MemorySurface(title, width, height);
    }

    /// <summary>Updates the window. Returns false if nothing in it has changed.</summary>
    public abstract bool Draw(int width, int height, Renderer renderer);

    public virtual void Dispose() => SDL_DestroyWindow(Window);
}
