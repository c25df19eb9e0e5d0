using System.Numerics;
using System.Threading;
using Tovlin.Engine.Audio;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Figures;
using Tovlin.Engine.Immediate;
using Tovlin.Engine.Input;
using Tovlin.Engine.Motion;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Services;
using Tovlin.Engine.Storage;
using Tovlin.Engine.Timing;
using Tovlin.Engine.Typography;
using Tovlin.Engine.Views;

namespace Tovlin.Engine;

/// <summary>Options for a new <see cref="World"/>. The defaults give a silent world without a window, for tests.</summary>
public sealed record WorldOptions
{
    /// <summary>The folder of the preferences and saved files; null keeps everything in memory.</summary>
    public string? DataFolder { get; init; }

    /// <summary>
    /// Preference files that are skipped, because the game couldn't start with them; see <see cref="World.TryOlderPreferences"/>.
    /// </summary>
    public IReadOnlyList<string> RefusedFiles { get; init; } = [];

    /// <summary>
    /// A preference file that was set aside and is to be loaded instead of the latest one; see <see cref="World.TakeUp"/>.
    /// </summary>
    public string? WantedFile { get; init; }

    /// <summary>The folder of tables, views, pictures and sounds.</summary>
    public string AssetsFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "assets");

    public IDeviceClock Clock { get; init; } = new ManualDeviceClock();

    /// <summary>
    /// Whether the caller steps the game frame by frame, as tests do: worker jobs then finish within the step, and every run is the same.
    /// </summary>
    public bool IsManual { get; init; } = true;

    /// <summary>
    /// The seed of <see cref="World.Chance"/>. Without one it is 1 in a manually stepped game, and the current time in any other.
    /// </summary>
    public long? Seed { get; init; }

    /// <summary>Size of the window in pixels.</summary>
    public Vector2 PixelSize { get; init; } = new(1080, 1920);
}

/// <summary>
/// One running game with all its systems. A thread has one at a time and reaches it through <see cref="Current"/>. Disposing it ends the
/// game.
/// </summary>
public sealed class World : IDisposable
{
    [ThreadStatic]
    private static World? current;

    private readonly SynchronizationContext? previousContext;
    private double fixedTime;
    private double livelyUntil;
    private Vector2 pixelSize;
    private bool hasChanged = true;
    private object?[] slots = [];
    private bool isEnding;

    public World(WorldOptions? options = null)
    {
        if (current is not null)
            throw new InvalidOperationException("Another game runs on this thread; dispose it first.");
        current = this;
        Options = options ?? new();
        pixelSize = Options.PixelSize;
        Renderer = new(this);
        CanvasFit = new(FitCanvas);
        CanvasSize = CanvasFit.CanvasFor(pixelSize);

        ReactiveBridge.Install();
        Clock = new(Options.Clock);
        Chance = new(Options.Seed ?? (IsManual ? 1 : Clock.UtcNow.Ticks));
        Flows = new(this);
        previousContext = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(Flows);

        Frames = new(this);
        Timers = new(this);
        Files = new(Options.DataFolder);
        Preferences = new(Files, Options.RefusedFiles, Options.WantedFile);
        Resources = new(Options.AssetsFolder);
        Assets = new(this);
        Device = new(this);
        Links = new(this);
        Layout = new();
        Input = new(this);
        Gui = new(this);
        Sprites = new(this);
        Fonts = new(this);
        Figures = new(this);
        Audio = new(this);
        Views = new(this);
        Root = new(this, "Scene", null, true);
        FitCanvas();
    }

    /// <summary>The game that runs on this thread.</summary>
    public static World Current =>
        current ?? throw new InvalidOperationException("No game runs on this thread. Worker jobs get their data handed in.");

    public static bool IsRunning => current is not null;

    public WorldOptions Options { get; }

    public bool IsManual => Options.IsManual;

    /// <summary>The root object of the scene. It covers the whole canvas, except for the empty sides of a wide window.</summary>
    public SceneObject Root { get; }

    public Clock Clock { get; }

    public Chance Chance { get; }

    public FlowScheduler Flows { get; }

    public RoutineRunner Routines { get; } = new();

    public LoopFrames Frames { get; }

    public LoopTimers Timers { get; }

    public Tweener Tweens { get; } = new();

    public BehaviourList Behaviours { get; } = new();

    public ComponentRegistry Registry { get; } = new();

    public LayoutSystem Layout { get; }

    public PointerInput Input { get; }

    public Gui Gui { get; }

    public MaterialStore Materials { get; } = new();

    public SpriteLibrary Sprites { get; }

    public FigureLibrary Figures { get; }

    public FontLibrary Fonts { get; }

    public Renderer Renderer { get; }

    public AudioMixer Audio { get; }

    public DataFolder Files { get; }

    public Preferences Preferences { get; }

    public BuiltInResources Resources { get; }

    public AssetStore Assets { get; }

    public DeviceInfo Device { get; }

    public Links Links { get; }

    public WebClient Web { get; } = new();

    public OutsideServices Outside { get; } = new();

    public ViewLibrary Views { get; }

    public CanvasFit CanvasFit { get; }

    /// <summary>Size of the whole window in canvas units; 1080 × 1920 in a window of that shape.</summary>
    public Vector2 CanvasSize { get; private set; }

    /// <summary>Size of the window in pixels. Setting it fits the scene to the new size.</summary>
    public Vector2 PixelSize
    {
        get => pixelSize;
        set
        {
            if (value == pixelSize || value.X < 1 || value.Y < 1)
                return;
            pixelSize = value;
            FitCanvas();
        }
    }

    /// <summary>The edges of the canvas that the device covers, in canvas units; zero on a desktop.</summary>
    public Insets SafeInsets { get; set; }

    /// <summary>Pixels in one canvas unit.</summary>
    public float PixelsPerUnit => pixelSize.X / CanvasSize.X;

    /// <summary>Whether something visible has changed since the last drawing.</summary>
    public bool NeedsDraw => hasChanged || Renderer.WantsAnother;

    /// <summary>Tells the game about the window's focus and about the end of the program.</summary>
    public AppLife Life { get; } = new();

    /// <summary>The options for the world that is to replace this one; null if the program simply ends.</summary>
    public WorldOptions? NextTry { get; private set; }

    /// <summary>Whether the last attempt to save the game has failed.</summary>
    public bool IsUnsaved => Life.HasSaveFailed || Preferences.IsFailing;

    /// <summary>Frames per second while nothing moves. The game's rules count time, not frames.</summary>
    public int CalmFrameRate { get; set; } = 24;

    /// <summary>Frames per second while something moves.</summary>
    public int LivelyFrameRate { get; set; } = 60;

    /// <summary>False runs frames without a pause between them, to load faster.</summary>
    public bool PacesFrames { get; set; } = true;

    /// <summary>Whether the player hasn't touched the window for a while. The game is then drawn less often.</summary>
    public bool IsInCorner { get; set; }

    public bool IsLively => Tweens.IsBusy || Clock.UnscaledElapsed < livelyUntil;

    /// <summary>
    /// Grows with each visible change. A caller that keeps a result of searching the scene compares it to see whether the result is still
    /// valid.
    /// </summary>
    internal long Changes { get; private set; }

    internal Queue<Behaviour> EndOfFrameEnds { get; } = new();

    /// <summary>Raised at the very end of each frame, whether it is drawn or not.</summary>
    public event Action? FrameEnded;

    /// <summary>Redraws the whole window. If only one object has changed, <see cref="SceneObject.Changed"/> costs less.</summary>
    public void RequestDraw()
    {
        Renderer.ForgetPixels();
        NoteChange();
    }

    internal void NoteChange()
    {
        hasChanged = true;
        Changes++;
    }

    /// <summary>
    /// Ends this world after the game couldn't start with the preferences on trial. The next world loads the next older preference file,
    /// or none. Returns false, and ends nothing, if no file can be the cause.
    /// </summary>
    public bool TryOlderPreferences()
    {
        if (Preferences is not { IsOnTrial: true, Source: { } file })
            return false;
        Log.Warn($"The game begins again, without {file}");
        NextTry = Options with { RefusedFiles = [.. Options.RefusedFiles, file] };
        Life.RequestQuit();
        return true;
    }

    /// <summary>
    /// Ends this world; the next one loads preferences that were set aside earlier. A copy of the present ones is kept, and the game
    /// returns to them if it can't start with the others.
    /// </summary>
    public void TakeUp(string file)
    {
        NextTry = Options with { RefusedFiles = [], WantedFile = file };
        Life.RequestQuit();
    }

    /// <summary>Advances the whole game by one frame. It doesn't draw; the window does that afterwards.</summary>
    public void Step(double seconds = 1.0 / 24)
    {
        Clock.Advance(seconds);
        Input.Step();
        StepFixed();
        Behaviours.StepFrame();

        // Tweens move before the waits, so that a wait as long as a tween finds the tween at its end.
        Tweens.Step(Clock);
        Timers.Step();
        Frames.Step();
        Flows.Step();
        Routines.Step();
        Tweens.BeginNew();
        Behaviours.StepLate();
        Gui.Step();
        Tweens.BeginNew();
        Layout.Run();
        Flows.EndOfFrame.Step();
        Routines.Step(Pause.EndOfFrame);
        RunEnds();
        Audio.Step();
        Preferences.Step(this);
        FrameEnded?.Invoke();
    }

    /// <summary>Steps the game in frames of <paramref name="frame"/> seconds until <paramref name="seconds"/> have passed.</summary>
    public void Run(double seconds, double frame = 1.0 / 24)
    {
        for (var left = seconds; left > 1e-9; left -= frame)
            Step(Math.Min(frame, left));
    }

    /// <summary>
    /// The one instance of <typeparamref name="T"/> in this game, created when it is first asked for. It replaces a static field, which all
    /// games of the process would share.
    /// </summary>
    public T Slot<T>()
        where T : class, new()
    {
        var place = SlotPlace<T>.Value;
        if (place < slots.Length && slots[place] is { } found)
            return (T)found;

        // The constructor may ask for other slots and so resize the array; its length is checked again.
        var made = new T();
        if (place >= slots.Length)
            Array.Resize(ref slots, place + 16);
        slots[place] = made;
        return made;
    }

    /// <summary>Marks the scene as drawn. Called after each drawing.</summary>
    public void DrawDone() => hasChanged = false;

    /// <summary>Keeps the full frame rate for 0.2 seconds, for example while a list scrolls or a pointer is down.</summary>
    public void StayLively() => livelyUntil = Clock.UnscaledElapsed + 0.2;

    /// <summary>Converts pixels, counted from the lower left corner, to canvas units.</summary>
    public Vector2 PixelToCanvas(Vector2 pixel) => pixel / PixelsPerUnit - CanvasSize / 2;

    public Vector2 CanvasToPixel(Vector2 point) => (point + CanvasSize / 2) * PixelsPerUnit;

    public void Dispose()
    {
        if (isEnding)
            return;
        isEnding = true;
        foreach (var child in Root.Children.ToArray())
            child.Destroy();
        RunEnds();
        Audio.Dispose();
        Gui.Dispose();
        Renderer.Dispose();
        Web.Dispose();
        Preferences.Flush();
        Files.Dispose();
        SynchronizationContext.SetSynchronizationContext(previousContext);
        current = null;
    }

    internal void RunEnds()
    {
        while (EndOfFrameEnds.TryDequeue(out var behaviour))
            behaviour.End();
    }

    private void FitCanvas()
    {
        CanvasSize = CanvasFit.CanvasFor(pixelSize);
        Root.Placement.SizeDelta = CanvasFit.SceneFor(CanvasSize);

        // Objects that slide in from the side must not show beside the scene.
        var hasEmptySides = Root.Placement.Size != CanvasSize;
        if (hasEmptySides || Root.Get<Mask>() is not null)
            Root.GetOrAdd<Mask>().Enabled = hasEmptySides;
        RequestDraw();
    }

    private void StepFixed()
    {
        fixedTime += Clock.Delta;
        while (fixedTime >= Clock.FixedDelta - 1e-9)
        {
            fixedTime -= Clock.FixedDelta;
            Behaviours.StepFixed();
            Flows.FixedStep.Step();
            Routines.Step(Pause.FixedStep);
        }
    }

    private static class SlotPlaces
    {
        private static int count;

        public static int Take() => Interlocked.Increment(ref count) - 1;
    }

    private static class SlotPlace<T>
    {
        public static readonly int Value = SlotPlaces.Take();
    }
}
