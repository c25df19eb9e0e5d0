/*
 * Gives Skia a canvas that OpenGL draws, backed by a hidden SDL window. The constructor builds a
 * chain of window, context, Skia context and surface, in which each link needs the one before it.
 * Callers draw on `Canvas`, then call `Finish` so that the time of the drawing itself is included.
 */
using SDL;
using SkiaSharp;
using Tovlin.Engine.Windowing;
using static SDL.SDL3;

namespace Tovlin.Benchmarks;

/// <summary>OpenGL without a visible window, as the game's own window uses it.</summary>
sealed unsafe class GlCanvas : IDisposable
{
    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* gl;
    private readonly GRContext skia;
    private readonly GRBackendRenderTarget target;
    private readonly SKSurface surface;

    public GlCanvas(int width, int height)
    {
        // Must come before `SDL_Init`, which picks the first driver of this list that works.
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen,x11,wayland");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new InvalidOperationException(SDL_GetError());
        window = SDL_CreateWindow("benchmark", width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        gl = SDL_GL_CreateContext(window);
        if (gl is null)
            throw new InvalidOperationException(SDL_GetError());
        // Skia works with the context that is current on this thread.
        SDL_GL_MakeCurrent(window, gl);
        skia = GlSurface.CreateSkia();
        target = new(width, height, 0, 8, new GRGlFramebufferInfo(0, 0x8058));
        // OpenGL counts rows of the window's framebuffer from the bottom; another origin would
        // turn the picture upside down.
        surface = SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    public SKCanvas Canvas => surface.Canvas;

    /// <summary>Waits until every pixel is drawn.</summary>
    public void Finish() => skia.Flush(true, true);

    /// <summary>
    /// Goes backwards through the chain, because Skia releases its OpenGL resources while the
    /// context still exists.
    /// </summary>
    public void Dispose()
    {
        surface.Dispose();
        target.Dispose();
        skia.Dispose();
        SDL_GL_DestroyContext(gl);
        SDL_DestroyWindow(window);
        SDL_Quit();
    }
}
