using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using SDL;
using SkiaSharp;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Input;
using Tovlin.Engine.Placing;
using static SDL.SDL3;

namespace Tovlin.Engine.Windowing;

public sealed record WindowOptions
{
    public string Title { get; init; } = "Tovlin";

    /// <summary>
    /// The size of the window in desktop units. Null takes the size and place at the last end of the game; at the first start, most of the
    /// screen's height.
    /// </summary>
    public (int Width, int Height)? Size { get; init; }

    public DrawingWay Drawing { get; init; }

    /// <summary>The icon for the title bar and the taskbar.</summary>
    public string? Icon { get; init; }
}

/// <summary>
/// The window of the game. It passes pointer and keys to the world, runs the frames, and draws the world when something has changed.
/// </summary>
public sealed unsafe class GameWindow : IDisposable
{
    private const float AspectRatio = 9f / 16;
    private const int IconSize = 128;

    /// <summary>The time between two frames, in seconds, from which the machine must have slept.</summary>
    private const double SleepSeconds = 10;

    /// <summary>
    /// The time without input, in seconds, after which the player counts as doing something else. Fewer frames are then enough.
    /// </summary>
    private const double AttentionSeconds = 30;

    /// <summary>The time without input after which the game stops until the player returns.</summary>
    private static readonly TimeSpan IdleTime = TimeSpan.FromMinutes(10);

    private readonly WindowOptions options;
    private readonly Stopwatch stopwatch = Stopwatch.StartNew();
    private DrawingSurface surface;
    private World world;
    private double lastFrame;
    private double lastInput;
    private readonly MouseCursor cursor = new();
    private readonly Housekeeper housekeeper = new();
    private Rect suggestionsCaret;
    private bool isHidden;

    /// <summary>Whether the window was uncovered or resized, so that it needs a new picture at once.</summary>
    private bool needsPictureNow;
    private int framesSincePicture;
    private volatile bool isClosing;

    public GameWindow(World world, WindowOptions options)
    {
        SDL_SetAppMetadata(options.Title, null, "tovlin");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new InvalidOperationException($"No window can be opened: {SDL_GetError()}");

        (this.world, this.options) = (world, options);
        var place = options.Size is null ? WindowPlace.Find(world.Preferences) : null;
        Open(options.Size ?? (place is { } last ? (last.w, last.h) : BestSize()), options.Drawing, place);
        LostDisplay.SaveBeforeTheEnd();
        Show(world);
    }

    /// <summary>Raised when a new picture has been shown.</summary>
    public event Action? Drawn;

    /// <summary>Shows a message box of the system, for messages without a game window. Returns when the player has closed it.</summary>
    public static void ShowNotice(string title, string text) => SDL_ShowSimpleMessageBox(0, title, text, null);

    /// <summary>Shows another world in this window.</summary>
    [MemberNotNull(nameof(world))]
    public void Show(World next)
    {
        world = next;
        world.Input.Clipboard = new SystemClipboard();
        UpdateSize();
    }

    /// <summary>Closes the window after this frame. May be called from any thread.</summary>
    public void Close() => isClosing = true;

    /// <summary>Runs the game until its window is closed. When this returns, everything has been saved.</summary>
    public void Run()
    {
        lastFrame = lastInput = Now;
        try
        {
            while (!isClosing && !world.Life.IsQuitRequested)
            {
                HandleEvents();
                if (isHidden || Now - lastInput > IdleTime.TotalSeconds)
                {
                    Rest();
                    continue;
                }

                Frame();
                WaitForNextFrame();
            }
        }
        finally
        {
            if (options.Size is null)
                WindowPlace.Keep(Window, world.Preferences);

            // If a frame has failed, the program ends, but the game up to then is saved.
            world.Life.Quit();
            world.Flows.Finish(TimeSpan.FromSeconds(5));
        }
    }

    public void Dispose()
    {
        cursor.Dispose();
        surface.Dispose();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    private double Now => stopwatch.Elapsed.TotalSeconds;

    /// <summary>
    /// The number of frames for each drawn picture. While the player is doing something else, animations are shown in every second frame,
    /// and slow changes in every fourth, since showing a picture costs more than drawing it.
    /// </summary>
    private int FramesPerPicture => !world.IsInCorner ? 1 : world.IsLively ? 2 : 4;

    private SDL_Window* Window => surface.Window;

    [MemberNotNull(nameof(surface))]
    private void Open((int Width, int Height) size, DrawingWay way, SDL_Rect? place = null)
    {
        surface = DrawingSurface.Open(options.Title, size.Width, size.Height, way);
        world.Device.Graphics = surface.Graphics;
        Log.Info(surface is GlSurface ? "Drawing with OpenGL" : "Drawing in memory");

        // A size that was asked for is kept, whatever its proportions are.
        if (MathF.Abs(size.Width - size.Height * AspectRatio) <= 1)
            SDL_SetWindowAspectRatio(Window, AspectRatio, AspectRatio);
        SDL_SetWindowMinimumSize(Window, 270, 480);
        if (options.Icon is { } icon)
            ShowIcon(world.Sprites.Get(icon));
        if (place is { } corner)
            SDL_SetWindowPosition(Window, corner.x, corner.y);
        SDL_ShowWindow(Window);
    }

    private void ShowIcon(Sprite icon)
    {
        using var image = icon.Texture is VectorTexture texture ? RasterCache.Paint(texture, IconSize, IconSize) : null;
        using var bitmap = new SKBitmap(IconSize, IconSize, SKColorType.Bgra8888, SKAlphaType.Unpremul);
        if (image?.ReadPixels(bitmap.Info, bitmap.GetPixels()) != true)
            return;
        var pixels =
            SDL_CreateSurfaceFrom(IconSize, IconSize, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, bitmap.GetPixels(), bitmap.RowBytes);
        SDL_SetWindowIcon(Window, pixels);
        SDL_DestroySurface(pixels);
    }

    /// <summary>Opens a new window that is drawn in memory. OpenGL isn't tried again in this run.</summary>
    private void FallBackToMemory()
    {
        Log.Warn("OpenGL was lost; the game goes on in a new window");
        int x, y, width, height;
        SDL_GetWindowPosition(Window, &x, &y);
        SDL_GetWindowSize(Window, &width, &height);
        surface.Dispose();
        Open((width, height), DrawingWay.Memory);
        SDL_SetWindowPosition(Window, x, y);
        UpdateSize();
        world.RequestDraw();
    }

    private void Frame()
    {
        var seconds = Now - lastFrame;
        if (seconds > SleepSeconds)
        {
            // The clock still has the time of the last frame, which is when the player really left.
            world.Life.SetFocus(false);
            Resume();
            seconds = 0;
        }

        lastFrame = Now;
        world.IsInCorner = Now - lastInput > AttentionSeconds;
        world.Step(seconds);
        ListenForText();
        cursor.Show(world.Input.Shape);

        framesSincePicture++;
        if (world.NeedsDraw && (needsPictureNow || framesSincePicture >= FramesPerPicture))
        {
            (framesSincePicture, needsPictureNow) = (0, false);
            Draw();
        }

        housekeeper.AfterFrame(world, seconds);
    }

    /// <summary>Stops the game while the window is hidden or the player is away, until an event arrives.</summary>
    private void Rest()
    {
        world.Life.SetFocus(false);
        world.Flows.Finish(TimeSpan.FromSeconds(5));
        while (!isClosing && (isHidden || Now - lastInput > IdleTime.TotalSeconds))
        {
            SDL_Event e;
            if (SDL_WaitEventTimeout(&e, 1000))
                Handle(e);

            if (isHidden || !world.NeedsDraw)
                continue;

            // The window was covered or has a new size. As no frames run, the sharp pictures for it must be fetched here.
            Draw();
            world.Flows.Finish(TimeSpan.FromSeconds(5));
        }

        if (!isClosing)
            Resume();
    }

    private void Resume()
    {
        world.Clock.Device.Tick(Now - lastFrame);
        lastFrame = Now;
        world.Life.SetFocus(true);
        world.RequestDraw();
    }

    private void Draw()
    {
        var size = world.PixelSize;
        try
        {
            if (surface.Draw((int)size.X, (int)size.Y, world.Renderer))
                Drawn?.Invoke();
        }
        catch (Exception e)
        {
            Log.Exception(e, "drawing the window");
        }

        world.DrawDone();
        if (surface.IsLost)
            FallBackToMemory();
    }

    /// <summary>Waits until the next frame is due. A click or a key ends the wait, so that the game responds at once.</summary>
    private void WaitForNextFrame()
    {
        if (!world.PacesFrames)
            return;
        var fastest = lastFrame + 1.0 / world.LivelyFrameRate;
        var due = world.IsLively && !world.IsInCorner ? fastest : lastFrame + 1.0 / world.CalmFrameRate;
        while (!isClosing && due - Now is > 0.0005 and var left)
        {
            SDL_Event e;
            if (!SDL_WaitEventTimeout(&e, Math.Max(1, (int)(left * 1000))))
                continue;
            if (Handle(e))
                due = fastest;
        }
    }

    private void HandleEvents()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
            Handle(e);
    }

    /// <summary>Handles an event. Returns whether the game should respond to it at once.</summary>
    private bool Handle(SDL_Event e)
    {
        switch ((SDL_EventType)e.type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                isClosing = true;
                return true;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_HIDDEN:
                isHidden = true;
                return false;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
                (isHidden, needsPictureNow) = (false, true);
                world.RequestDraw();
                return false;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                needsPictureNow = true;
                world.RequestDraw();
                return false;
            case SDL_EventType.SDL_EVENT_RENDER_DEVICE_RESET or SDL_EventType.SDL_EVENT_RENDER_DEVICE_LOST:
                (surface as GlSurface)?.Abandon();
                world.RequestDraw();
                return false;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                needsPictureNow = true;
                UpdateSize();
                return false;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                world.Input.ReportMove(ToCanvas(e.motion.x, e.motion.y));
                return NoteInput(isUrgent: false);
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
                world.Input.ReportDown(ToCanvas(e.button.x, e.button.y), ButtonOf(e));
                return NoteInput();
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                world.Input.ReportUp(ToCanvas(e.button.x, e.button.y), ButtonOf(e));
                return NoteInput();
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                world.Input.ReportLeave();
                return false;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                world.Input.ReportFocusLost();
                return false;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // The system has already reversed the direction for players who prefer that.
                world.Input.ReportWheel(new Vector2(e.wheel.x, e.wheel.y));
                return NoteInput();
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                world.Input.ReportKey(KeyMap.Find(e.key.key, e.key.mod), true);
                return NoteInput();
            case SDL_EventType.SDL_EVENT_KEY_UP:
                foreach (var key in KeyMap.FindReleased(e.key.key))
                    world.Input.ReportKey(key, false);
                return NoteInput();
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                if (e.text.GetText() is { Length: > 0 } text)
                    world.Input.ReportText(text);
                return NoteInput();
            default:
                return false;
        }
    }

    private static PointerButton ButtonOf(SDL_Event e) => e.button.button switch
    {
        1 => PointerButton.Primary,
        2 => PointerButton.Middle,
        3 => PointerButton.Secondary,
        _ => PointerButton.Other,
    };

    /// <summary>
    /// Switches text input on or off. It is on only for text fields, because the system may then use letters for its own suggestions.
    /// </summary>
    private void ListenForText()
    {
        var target = world.Input.TextTarget;
        var isOn = SDL_TextInputActive(Window);
        if (target is null)
        {
            if (isOn)
                SDL_StopTextInput(Window);
            return;
        }

        if (!isOn)
            SDL_StartTextInput(Window);
        if (target.CaretBounds != suggestionsCaret)
            ShowSuggestionsAt(target.CaretBounds);
    }

    private void ShowSuggestionsAt(Rect caret)
    {
        suggestionsCaret = caret;
        var density = SDL_GetWindowPixelDensity(Window);
        var corner = world.CanvasToPixel(new(caret.XMin, caret.YMax)) / density;
        var size = caret.Size * world.PixelsPerUnit / density;
        var area = new SDL_Rect
        {
            x = (int)corner.X,
            y = (int)(world.PixelSize.Y / density - corner.Y),
            w = Math.Max(1, (int)size.X),
            h = (int)size.Y,
        };
        SDL_SetTextInputArea(Window, &area, 0);
    }

    /// <summary>Remembers that the player has just done something. Returns whether the game should respond at once.</summary>
    private bool NoteInput(bool isUrgent = true)
    {
        lastInput = Now;
        return isUrgent;
    }

    private void UpdateSize()
    {
        int width, height;
        if (SDL_GetWindowSizeInPixels(Window, &width, &height))
            world.PixelSize = new(width, height);
    }

    private Vector2 ToCanvas(float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(Window);
        return world.PixelToCanvas(new(x * density, world.PixelSize.Y - y * density));
    }

    private static (int Width, int Height) BestSize()
    {
        SDL_Rect free;
        var height = SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &free) ? Math.Clamp((int)(free.h * 0.9), 480, 1920) : 960;
        return ((int)(height * AspectRatio), height);
    }

    private sealed class SystemClipboard : IClipboard
    {
        public string Text
        {
            get => SDL_GetClipboardText() ?? "";
            set => SDL_SetClipboardText(value);
        }
    }
}
