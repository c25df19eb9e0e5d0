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

/// <summary>What a world is made with. The defaults give a silent world without a window, for tests.</summary>
public sealed record WorldOptions
{
    /// <summary>Where preferences and saved files lie; null keeps everything in memory.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Files of preferences with which the game could not start; see <see cref="World.NextTry"/>.</summary>
    public IReadOnlyList<string> RefusedFiles { get; init; } = [];

    /// <summary>A file of preferences to go on with instead of the last ones; see <see cref="World.TakeUp"/>.</summary>
    public string? WantedFile { get; init; }

    /// <summary>Where tables, views, pictures and sounds lie.</summary>
    public string AssetsFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "assets");

    public IDeviceClock Clock { get; init; } = new ManualDeviceClock();

    /// <summary>Stepped by hand: worker jobs finish within the step, and every run is the same.</summary>
    public bool IsManual { get; init; } = true;

    /// <summary>Where chance begins. Without one a hand-stepped game always begins the same, any other by the clock.</summary>
    public long? Seed { get; init; }

    /// <summary>Size of the window in pixels.</summary>
    public Vector2 PixelSize { get; init; } = new(1080, 1920);
}

/// <summary>
/// One running game with all that it stands on. A thread has one at a time and reaches it through <see cref="Current"/>;
/// disposing it ends the game whole.
/// </summary>
public sealed class World : IDisposable
{
    [ThreadStatic]
    private static World? current;

    private readonly SynchronizationContext? outerContext;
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
        outerContext = SynchronizationContext.Current;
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

    /// <summary>The top of the scene. Its rectangle is the whole canvas, less the empty sides of a wide window.</summary>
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

    /// <summary>The whole window in canvas units; 1080 × 1920 in a window of that shape.</summary>
    public Vector2 CanvasSize { get; private set; }

    /// <summary>The window in pixels. Setting it lays the scene out anew.</summary>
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

    /// <summary>What the device hides at the edges of the canvas, in canvas units; nothing on a desktop.</summary>
    public Insets SafeInsets { get; set; }

    /// <summary>Pixels in one canvas unit.</summary>
    public float PixelsPerUnit => pixelSize.X / CanvasSize.X;

    /// <summary>Something that can be seen has changed since the last drawing.</summary>
    public bool NeedsDraw => hasChanged || Renderer.WantsAnother;

    /// <summary>Focus and the end of the program, as the game is told of them.</summary>
    public AppLife Life { get; } = new();

    /// <summary>What the world is to be made with that takes this one's place.</summary>
    public WorldOptions? NextTry { get; private set; }

    /// <summary>What is being played doesn't reach the disk.</summary>
    public bool IsUnsaved => Life.HasSaveFailed || Preferences.IsFailing;

    /// <summary>Frames a second while things are calm. Rules count time, not frames.</summary>
    public int CalmFrameRate { get; set; } = 24;

    /// <summary>Frames a second while something moves.</summary>
    public int LivelyFrameRate { get; set; } = 60;

    /// <summary>False lets frames follow each other without a pause, for loading.</summary>
    public bool PacesFrames { get; set; } = true;

    /// <summary>The window stands in a corner, where nobody has touched it for a while: a breath is shown in fewer steps.</summary>
    public bool IsInCorner { get; set; }

    public bool IsLively => Tweens.IsBusy || Clock.UnscaledElapsed < livelyUntil;

    /// <summary>Counts everything that could be seen to change: who keeps a result of looking at the scene knows when it is old.</summary>
    internal long Changes { get; private set; }

    internal Queue<Behaviour> EndOfFrameEnds { get; } = new();

    /// <summary>The last thing in a frame, drawn or not.</summary>
    public event Action? FrameEnded;

    /// <summary>Asks for the whole window to be drawn anew. An object that has changed says so itself, which costs less.</summary>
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
    /// The game can't start with the preferences on trial: this world ends, and the next one takes the file before them, or none.
    /// False when no file can be to blame.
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
    /// This world ends, and the next one goes on with preferences that were set aside once. A copy of the present ones is kept, and if
    /// the game can't start with the others, it comes back to them.
    /// </summary>
    public void TakeUp(string file)
    {
        NextTry = Options with { RefusedFiles = [], WantedFile = file };
        Life.RequestQuit();
    }

    /// <summary>Moves the whole game by one frame; drawing follows, when somebody wants to see it.</summary>
    public void Step(double seconds = 1.0 / 24)
    {
        Clock.Advance(seconds);
        Input.Step();
        StepFixed();
        Behaviours.StepFrame();

        // Before the waits, so that a wait as long as a tween finds it at its end.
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

    /// <summary>Steps in frames of the usual length until that much time has passed.</summary>
    public void Run(double seconds, double frame = 1.0 / 24)
    {
        for (var left = seconds; left > 1e-9; left -= frame)
            Step(Math.Min(frame, left));
    }

    /// <summary>
    /// State that exists once in a game: made when first asked for, gone with the world. What would be a static field in a
    /// program with a single game lives here.
    /// </summary>
    public T Slot<T>()
        where T : class, new()
    {
        var place = SlotPlace<T>.Value;
        if (place < slots.Length && slots[place] is { } found)
            return (T)found;

        // Making one may ask for others, so the array is looked at again afterwards.
        var made = new T();
        if (place >= slots.Length)
            Array.Resize(ref slots, place + 16);
        slots[place] = made;
        return made;
    }

    /// <summary>Called by whoever has drawn the scene.</summary>
    public void DrawDone() => hasChanged = false;

    /// <summary>Asks for the full frame rate for a moment: a list glides, a pointer is down, something moves.</summary>
    public void StayLively() => livelyUntil = Clock.UnscaledElapsed + 0.2;

    /// <summary>Canvas units, from pixels counted from the lower left corner.</summary>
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
        SynchronizationContext.SetSynchronizationContext(outerContext);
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

        // What slides in from the side must not show beside the scene.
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
