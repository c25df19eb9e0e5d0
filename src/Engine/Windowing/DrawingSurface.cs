using SDL;
using SkiaSharp;
using Tovlin.Engine.Diagnostics;
using static SDL.SDL3;

namespace Tovlin.Engine.Windowing;

/// <summary>What the window is drawn on: graphics hardware, or plain memory where there is none.</summary>
internal abstract unsafe class DrawingSurface(SDL_Window* window) : IDisposable
{
    protected SDL_Window* Window { get; } = window;

    /// <summary>Uses OpenGL, and memory when that fails.</summary>
    public static DrawingSurface Create(SDL_Window* window, bool forceMemory)
    {
        if (!forceMemory)
        {
            try
            {
                return new GlSurface(window);
            }
            catch (Exception e)
            {
                Log.Warn($"No OpenGL here ({e.Message}); drawing in memory, which is slower");
            }
        }

        return new MemorySurface(window);
    }

    /// <summary>Draws one picture of the given size in pixels and shows it.</summary>
    public abstract void Draw(int width, int height, Action<SKCanvas> draw);

    public abstract void Dispose();
}

internal sealed unsafe class GlSurface : DrawingSurface
{
    private const uint Rgba8 = 0x8058;

    private readonly SDL_GLContextState* context;
    private readonly GRContext skia;
    private SKSurface? surface;
    private GRBackendRenderTarget? target;
    private (int Width, int Height) size;

    public GlSurface(SDL_Window* window)
        : base(window)
    {
        context = SDL_GL_CreateContext(window);
        if (context is null)
            throw new InvalidOperationException(SDL_GetError());
        SDL_GL_MakeCurrent(window, context);
        SDL_GL_SetSwapInterval(0);

        // Asking SDL for EGL functions under X11 ends the process.
        using var functions = GRGlInterface.CreateOpenGl(n => n.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(n));
        skia = GRContext.CreateGl(functions) ?? throw new InvalidOperationException("OpenGL is too old");
        skia.SetResourceCacheLimit(192 * 1024 * 1024);
    }

    public override void Draw(int width, int height, Action<SKCanvas> draw)
    {
        if (surface is null || size != (width, height))
            Resize(width, height);
        draw(surface!.Canvas);
        surface.Canvas.Flush();
        skia.Flush();
        SDL_GL_SwapWindow(Window);
    }

    public override void Dispose()
    {
        surface?.Dispose();
        target?.Dispose();
        skia.Dispose();
        SDL_GL_DestroyContext(context);
    }

    private void Resize(int width, int height)
    {
        // Not kept when making the next one fails: drawing on it would end the process.
        surface?.Dispose();
        surface = null;
        target?.Dispose();
        size = (width, height);
        target = new(width, height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
        surface = SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException($"no surface of {width} × {height} pixels");
    }
}

internal sealed unsafe class MemorySurface : DrawingSurface
{
    public MemorySurface(SDL_Window* window)
        : base(window)
    {
        // Else SDL would bring the pixels to the window through the slow OpenGL that this is here to avoid.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    }

    public override void Draw(int width, int height, Action<SKCanvas> draw)
    {
        // SDL makes a new surface whenever the window changes its size.
        var pixels = SDL_GetWindowSurface(Window);
        if (pixels is null)
            return;
        var info = new SKImageInfo(pixels->w, pixels->h, SKColorType.Bgra8888, SKAlphaType.Opaque);
        using var surface = SKSurface.Create(info, pixels->pixels, pixels->pitch);
        if (surface is null)
            return;
        draw(surface.Canvas);
        surface.Canvas.Flush();
        SDL_UpdateWindowSurface(Window);
    }

    public override void Dispose()
    {
    }
}
