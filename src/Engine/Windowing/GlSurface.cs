using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Services;
using static SDL.SDL3;

namespace Tovlin.Engine.Windowing;

/// <summary>Draws with OpenGL. It always draws the whole picture, since the content of the buffer after a swap isn't defined.</summary>
internal sealed unsafe class GlSurface(string title, int width, int height) : DrawingSurface(title, width, height, Flags())
{
    private const uint Rgba8 = 0x8058;
    private const uint VendorName = 0x1F00;
    private const uint RendererName = 0x1F01;
    private const uint ShaderVersion = 0x8B8C;
    private const uint MaxTextureSize = 0x0D33;
    private const uint MaxArrayLayers = 0x88FF;
    private const int RobustAccess = (int)SDL_GL_CONTEXT_ROBUST_ACCESS_FLAG;
    private const int LoseContextOnReset = (int)SDL_GL_CONTEXT_RESET_LOSE_CONTEXT;

    private static readonly string[] SoftwareNames = ["llvmpipe", "softpipe", "SwiftShader", "Software", "GDI Generic", "Basic Render"];

    private SDL_GLContextState* context;
    private GRContext? skia;
    private SKSurface? surface;
    private GRBackendRenderTarget? target;
    private (int Width, int Height) size;
    private delegate* unmanaged<uint> readResetStatus;

    public bool IsSoftware => SoftwareNames.Any(Graphics.Name.Contains);

    public override GraphicsFacts Graphics => field ??= new(
        ReadText(RendererName), ReadText(VendorName), "OpenGL", ReadShaderLevel(),
        ReadNumber(MaxTextureSize), ReadNumber(MaxArrayLayers) > 0);

    public override bool IsLost => skia is not { IsAbandoned: false };

    /// <summary>Prepares the window for drawing with OpenGL. Throws if the machine has none.</summary>
    public void Connect()
    {
        if (!TryCreateContext(reportsResets: true) && !TryCreateContext(reportsResets: false))
            throw new InvalidOperationException(SDL_GetError());
        SDL_GL_MakeCurrent(Window, context);
        if (SDL_GL_ExtensionSupported("GL_ARB_robustness"))
            readResetStatus = (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetGraphicsResetStatusARB");

        // Waiting for the screen's refresh avoids torn pictures.
        SDL_GL_SetSwapInterval(IsSoftware ? 0 : 1);
        skia = CreateSkia();
    }

    /// <summary>Creates the context of the drawing library on this thread's OpenGL context.</summary>
    public static GRContext CreateSkia()
    {
        // Asking SDL for EGL functions under X11 crashes the process.
        using var functions =
            GRGlInterface.CreateOpenGl(n => n.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(n));
        var skia = GRContext.CreateGl(functions) ?? throw new InvalidOperationException("OpenGL is too old");
        skia.SetResourceCacheLimit(64 * 1024 * 1024);
        return skia;
    }

    public override bool Draw(int width, int height, Renderer renderer)
    {
        if (IsLost || renderer.FindChanges().IsEmpty)
            return false;
        if (surface is null || size != (width, height))
            Resize(width, height);
        renderer.DrawAll(surface!.Canvas);
        skia!.Flush();
        if (!SDL_GL_SwapWindow(Window) || (readResetStatus is not null && readResetStatus() != 0))
            Abandon();
        return true;
    }

    /// <summary>Gives up the graphics context after a reset of the driver, as everything on the hardware is lost.</summary>
    public void Abandon() => skia?.AbandonContext();

    public override void Dispose()
    {
        surface?.Dispose();
        target?.Dispose();
        if (!IsLost)
            skia!.AbandonContext(releaseResources: true);
        if (context is not null)
            SDL_GL_DestroyContext(context);
        base.Dispose();
    }

    private static string ReadText(uint fact) =>
        Marshal.PtrToStringUTF8(((delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString"))(fact)) ?? "";

    private static int ReadNumber(uint fact)
    {
        var number = 0;
        ((delegate* unmanaged<uint, int*, void>)SDL_GL_GetProcAddress("glGetIntegerv"))(fact, &number);
        return number;
    }

    /// <summary>Reads the shader version: 46 for "4.60 NVIDIA".</summary>
    private static int ReadShaderLevel() =>
        ReadText(ShaderVersion) is [var whole, '.', var tenths, ..] && int.TryParse([whole, tenths], out var level) ? level : 0;

    private static SDL_WindowFlags Flags()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        return SDL_WindowFlags.SDL_WINDOW_OPENGL;
    }

    /// <summary>Creates the OpenGL context. Drivers on desktops report a reset only if asked to, and not all of them can.</summary>
    private bool TryCreateContext(bool reportsResets)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, reportsResets ? RobustAccess : 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, reportsResets ? LoseContextOnReset : 0);
        context = SDL_GL_CreateContext(Window);
        return context is not null;
    }

    private void Resize(int width, int height)
    {
        // The old surface must not be kept if creating the new one fails: drawing on it would crash the process.
        surface?.Dispose();
        surface = null;
        target?.Dispose();
        size = (width, height);
        target = new(width, height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
        surface = SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        if (surface is not null)
            return;
        Abandon();
        throw new InvalidOperationException($"no surface of {width} × {height} pixels");
    }
}
