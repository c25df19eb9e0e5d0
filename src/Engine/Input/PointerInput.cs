using System.Numerics;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Input;

/// <summary>
/// Collects the input that the window or a test reports, and delivers it in order at the start of the next frame. It also tells which keys
/// and buttons are held, or were pressed or released in this frame.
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
    private (Vector2 Point, long Changes, bool IsOver) lastHoverState;
    private double nextHoverCheck;

    internal PointerInput(World world)
    {
        this.world = world;
        gesture = new(world);
    }

    /// <summary>
    /// Switches all touch on or off. While it is off, no object gets pointer events, and a press in progress ends without a click. The
    /// state of keys and buttons can still be read.
    /// </summary>
    public bool Enabled { get; set; } = true;

    /// <summary>The pointer's position in canvas units; (0, 0) is the middle of the screen.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>The pointer's movement in this frame.</summary>
    public Vector2 Delta { get; private set; }

    /// <summary>Whether any key or button is held, or was pressed in this frame.</summary>
    public bool IsAnythingHeld => keys.IsAnyHeld || buttons.IsAnyHeld;

    /// <summary>How far a press may move before it becomes a drag, in canvas units.</summary>
    public float DragThreshold { get; set; } = 16;

    /// <summary>The shape that the mouse pointer should have now.</summary>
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

    /// <summary>The object that receives typed text. The window turns text input on while there is one.</summary>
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

    /// <summary>
    /// Whether a key is held. While the player types a text, this is false for all keys but Escape, so that letters don't act as commands.
    /// </summary>
    public bool IsHeld(Key key) => IsCommand(key) && keys.IsHeld((int)key);

    public bool WentDown(Key key) => IsCommand(key) && keys.WentDown((int)key);

    public bool WentUp(Key key) => IsCommand(key) && keys.WentUp((int)key);

    /// <summary>All objects that take pointer hits at a canvas point, the topmost first.</summary>
    public List<SceneObject> ObjectsAt(Vector2 canvasPoint) => HitTest.All(world.Root, canvasPoint);

    public void ReportMove(Vector2 canvasPoint)
    {
        // A mouse reports up to a thousand times a second. Of successive movements only the last one is kept.
        if (reported is [.., { Kind: Kind.Move }])
            reported.RemoveAt(reported.Count - 1);
        reported.Add(new(Kind.Move, canvasPoint));
    }

    /// <summary>Reports that the pointer has left the window. A drag continues if the window still reports movements.</summary>
    public void ReportLeave() => reported.Add(new(Kind.Leave));

    public void ReportDown(Vector2 canvasPoint, PointerButton button = PointerButton.Primary) =>
        reported.Add(new(Kind.Down, canvasPoint, (int)button));

    public void ReportUp(Vector2 canvasPoint, PointerButton button = PointerButton.Primary) =>
        reported.Add(new(Kind.Up, canvasPoint, (int)button));

    /// <summary>Reports a turn of the wheel in notches or fractions of them: y is positive away from the player, x to the right.</summary>
    public void ReportWheel(Vector2 steps) => reported.Add(new(Kind.Wheel, steps));

    /// <summary>Reports a key. One that repeats while it is held is reported as pressed again.</summary>
    public void ReportKey(Key key, bool isDown) => reported.Add(new(isDown ? Kind.KeyDown : Kind.KeyUp, default, (int)key));

    /// <summary>Reports typed text, as the system has composed it.</summary>
    public void ReportText(string text) => reported.Add(new(Kind.Text, Text: text));

    /// <summary>
    /// Reports that the window has lost the focus. Everything held counts as released, because the window isn't told of later releases.
    /// </summary>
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
    /// Passes input to the immediate-mode windows first. They lie above the scene, and work even while touch is off. Returns true if the
    /// scene must not get this input.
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
                SendToTextTarget(t => t.OnKey(PressOf(report)));
                break;
            case Kind.KeyUp:
                keys.Set(report.Code, false);
                break;
            case Kind.Text:
                SendToTextTarget(t => t.OnText(report.Text));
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
        lastHoverState = default;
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
        // An object that the pointer has just left is told so before the release, and doesn't take it for a tap.
        UpdateHover();
        gesture.Release(Position);
    }

    private void SendToTextTarget(Action<ITextTarget> send)
    {
        if (TextTarget is not { } target || (!Enabled && target != world.Gui.Typing))
            return;
        try
        {
            send(target);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"typing into {target}");
        }
    }

    /// <summary>
    /// Updates the object under the pointer. Objects can also move below a resting pointer, so it is searched again now and then if the
    /// scene has changed.
    /// </summary>
    private void UpdateHover()
    {
        var isOverScene = isOverWindow && !world.Gui.Covers(Position);
        var state = (Position, world.Changes, isOverScene);
        var isResting = (Position, isOverScene) == (lastHoverState.Point, lastHoverState.IsOver) && !world.IsLively;
        if (state == lastHoverState || (isResting && world.Clock.UnscaledElapsed < nextHoverCheck))
            return;
        (lastHoverState, nextHoverCheck) = (state, isResting ? world.Clock.UnscaledElapsed + RestingHoverSeconds : 0);
        gesture.Hover(isOverScene ? HitTest.Top(world.Root, Position) : null);
    }

    private readonly record struct Report(Kind Kind, Vector2 Point = default, int Code = 0, string Text = "");
}
