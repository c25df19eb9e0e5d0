using System.Numerics;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Input;

/// <summary>
/// Takes what the window or a test reports, and hands it out at the start of the next frame, in order.
/// In between it answers what is held and what went down or up in this frame.
/// </summary>
public sealed class PointerInput
{
    private const double RestingHoverSeconds = 0.25;

    private enum Kind
    {
        Move,
        Leave,
        Down,
        Up,
        Wheel,
        KeyDown,
        KeyUp,
        Text,
        FocusLost,
    }

    private readonly World world;
    private readonly Gesture gesture;
    private readonly HeldKeys keys = new();
    private readonly HeldKeys buttons = new();
    private List<Report> reported = [];
    private List<Report> handled = [];
    private bool isOverWindow;
    private (Vector2 Point, long Changes, bool IsOver) hoverSeen;
    private double hoverDue;

    internal PointerInput(World world)
    {
        this.world = world;
        gesture = new(world);
    }

    /// <summary>
    /// The one switch for all touch: while off, nothing reaches any object, and a press that was under way ends without a click.
    /// Held keys and buttons can still be asked for.
    /// </summary>
    public bool Enabled { get; set; } = true;

    /// <summary>Canvas units; (0, 0) is the middle of the screen.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>Movement in this frame.</summary>
    public Vector2 Delta { get; private set; }

    /// <summary>Any key or button is held, or was for a moment in this frame.</summary>
    public bool IsAnythingHeld => keys.IsAnyHeld || buttons.IsAnyHeld;

    /// <summary>How far a press may slip before it becomes a drag, in canvas units.</summary>
    public float DragThreshold { get; set; } = 16;

    /// <summary>How the mouse pointer should look now.</summary>
    public PointerShape Shape
    {
        get
        {
            if (world.Gui.Hovered is { } control)
                return control.Shape;
            var shaper = Handlers.FindAnswering<IPointerShaper>(gesture.Hovered.OrNull());
            return shaper?.Get<IPointerShaper>()?.PointerShape ?? PointerShape.Arrow;
        }
    }

    public IClipboard Clipboard { get; set; } = new MemoryClipboard();

    /// <summary>What gets typed text. The window turns text input on while there is one.</summary>
    public ITextTarget? TextTarget
    {
        get => field.OrNull();
        set
        {
            if (field == value)
                return;
            var lost = field.OrNull();
            field = value;
            lost?.OnTextTargetLost();
        }
    }

    public bool IsHeld(PointerButton button = PointerButton.Primary) => buttons.IsHeld((int)button);

    public bool WentDown(PointerButton button = PointerButton.Primary) => buttons.WentDown((int)button);

    public bool WentUp(PointerButton button = PointerButton.Primary) => buttons.WentUp((int)button);

    /// <summary>False for all but Escape while a text is being written: its letters are no commands.</summary>
    public bool IsHeld(Key key) => IsCommand(key) && keys.IsHeld((int)key);

    public bool WentDown(Key key) => IsCommand(key) && keys.WentDown((int)key);

    public bool WentUp(Key key) => IsCommand(key) && keys.WentUp((int)key);

    /// <summary>Every object that the pointer would hit at a canvas point, the topmost first.</summary>
    public List<SceneObject> ObjectsAt(Vector2 canvasPoint) => HitTest.All(world.Root, canvasPoint);

    public void ReportMove(Vector2 canvasPoint)
    {
        // Mice report up to a thousand times a second; only the last place before something else happens counts.
        if (reported is [.., { Kind: Kind.Move }])
            reported.RemoveAt(reported.Count - 1);
        reported.Add(new(Kind.Move, canvasPoint));
    }

    /// <summary>The pointer left the window. A drag goes on, if the window still reports it.</summary>
    public void ReportLeave() => reported.Add(new(Kind.Leave));

    public void ReportDown(Vector2 canvasPoint, PointerButton button = PointerButton.Primary) =>
        reported.Add(new(Kind.Down, canvasPoint, (int)button));

    public void ReportUp(Vector2 canvasPoint, PointerButton button = PointerButton.Primary) =>
        reported.Add(new(Kind.Up, canvasPoint, (int)button));

    /// <summary>Notches of the wheel, parts of them included: y grows away from the player, x to the right.</summary>
    public void ReportWheel(Vector2 steps) => reported.Add(new(Kind.Wheel, steps));

    /// <summary>A key that repeats while it is held is reported as down again.</summary>
    public void ReportKey(Key key, bool isDown) => reported.Add(new(isDown ? Kind.KeyDown : Kind.KeyUp, default, (int)key));

    /// <summary>Text as the system has composed it.</summary>
    public void ReportText(string text) => reported.Add(new(Kind.Text, Text: text));

    /// <summary>The window no longer hears of releases: everything held counts as let go.</summary>
    public void ReportFocusLost() => reported.Add(new(Kind.FocusLost));

    internal void Step()
    {
        keys.NextFrame();
        buttons.NextFrame();
        var before = Position;
        (reported, handled) = (handled, reported);
        reported.Clear();
        foreach (var report in handled)
        {
            if (!GoesToGui(report))
                Handle(report);
        }

        Delta = Position - before;

        if (buttons.IsAnyHeld)
            world.StayLively();
        if (Enabled)
            UpdateHover();
        else
            Cancel();
    }

    /// <summary>
    /// Immediate-mode windows lie above the scene, and work while touch is off. True when the scene is not to hear of it.
    /// </summary>
    private bool GoesToGui(Report report)
    {
        var gui = world.Gui;
        var isPrimary = report.Code == (int)PointerButton.Primary;
        switch (report.Kind)
        {
            case Kind.Move:
                gui.OfferMove(report.Point);
                return gui.HoldsPointer;
            case Kind.Down:
                return isPrimary ? gui.TakesDown(report.Point) : gui.Covers(report.Point);
            case Kind.Up:
                return isPrimary && gui.TakesUp(report.Point);
            case Kind.Wheel:
                return gui.TakesWheel(report.Point);
            case Kind.KeyDown when TextTarget is null:
                gui.OfferKey(PressOf(report));
                return false;
            case Kind.KeyDown when TextTarget == gui.Typing && report.Code == (int)Key.Escape:
                gui.OfferKey(PressOf(report));
                return true;
            case Kind.Leave:
                gui.OfferLeave();
                return false;
            case Kind.FocusLost:
                gui.LetGo();
                return false;
            default:
                return false;
        }
    }

    private KeyPress PressOf(Report report) => new((Key)report.Code, IsShiftHeld, keys.IsHeld((int)Key.Control));

    private void Handle(Report report)
    {
        switch (report.Kind)
        {
            case Kind.Move:
                MoveTo(report.Point);
                if (Enabled)
                    gesture.Move(Position);
                break;
            case Kind.Leave:
                isOverWindow = false;
                break;
            case Kind.Down:
                MoveTo(report.Point);
                buttons.Set(report.Code, true);
                if (Enabled && report.Code == (int)PointerButton.Primary)
                    Press();
                break;
            case Kind.Up:
                MoveTo(report.Point);
                buttons.Set(report.Code, false);
                if (Enabled && report.Code == (int)PointerButton.Primary)
                    Release();
                break;
            case Kind.Wheel when Enabled:
                gesture.Turn(Position, report.Point);
                break;
            case Kind.KeyDown:
                keys.Set(report.Code, true);
                TellTextTarget(t => t.OnKey(PressOf(report)));
                break;
            case Kind.KeyUp:
                keys.Set(report.Code, false);
                break;
            case Kind.Text:
                TellTextTarget(t => t.OnText(report.Text));
                break;
            case Kind.FocusLost:
                keys.LetGoOfAll();
                buttons.LetGoOfAll();
                Cancel();
                break;
        }
    }

    internal bool IsShiftHeld => keys.IsHeld((int)Key.LeftShift) || keys.IsHeld((int)Key.RightShift);

    private bool IsCommand(Key key) => key == Key.Escape || TextTarget is null;

    private void MoveTo(Vector2 point)
    {
        Position = point;
        isOverWindow = true;
    }

    private void Cancel()
    {
        gesture.Cancel();
        hoverSeen = default;
    }

    private void Press()
    {
        UpdateHover();
        gesture.Press(Position);
        if (TextTarget is Component target && gesture.Target?.IsInside(target.Object) != true)
            TextTarget = null;
    }

    private void Release()
    {
        // Who is left hears of it before the release, which then is no tap for him.
        UpdateHover();
        gesture.Release(Position);
    }

    private void TellTextTarget(Action<ITextTarget> tell)
    {
        if (TextTarget is not { } target || (!Enabled && target != world.Gui.Typing))
            return;
        try
        {
            tell(target);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"typing into {target}");
        }
    }

    /// <summary>Things also come under a pointer that rests; they are looked for now and then, if anything has changed.</summary>
    private void UpdateHover()
    {
        var isOverScene = isOverWindow && !world.Gui.Covers(Position);
        var seen = (Position, world.Changes, isOverScene);
        var isResting = (Position, isOverScene) == (hoverSeen.Point, hoverSeen.IsOver) && !world.IsLively;
        if (seen == hoverSeen || (isResting && world.Clock.UnscaledElapsed < hoverDue))
            return;
        (hoverSeen, hoverDue) = (seen, isResting ? world.Clock.UnscaledElapsed + RestingHoverSeconds : 0);
        gesture.Hover(isOverScene ? HitTest.Top(world.Root, Position) : null);
    }

    private readonly record struct Report(Kind Kind, Vector2 Point = default, int Code = 0, string Text = "");
}
