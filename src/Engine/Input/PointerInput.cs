using System.Numerics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Input;

/// <summary>
/// Takes what the window or a test reports, and hands it out at the start of the next frame, in order.
/// In between it answers what is held and what went down or up in this frame.
/// </summary>
public sealed class PointerInput(World world)
{
    /// <summary>The one switch for all touch: while off, nothing reaches any object. Held keys and buttons can still be asked for.</summary>
    public bool Enabled { get; set; } = true;

    /// <summary>Canvas units; (0, 0) is the middle of the screen.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>Movement in this frame.</summary>
    public Vector2 Delta { get; private set; }

    /// <summary>Any key or button is held, or was for a moment in this frame.</summary>
    public bool IsAnythingHeld => false;

    /// <summary>A press, a glide or a release is still moving: the loop then runs at its full rate.</summary>
    public bool IsBusy => false;

    /// <summary>How far a press may slip before it becomes a drag, in canvas units.</summary>
    public float DragThreshold { get; set; } = 16;

    public IClipboard Clipboard { get; set; } = new MemoryClipboard();

    /// <summary>What gets typed text. The window turns text input on while there is one.</summary>
    public ITextTarget? TextTarget { get; set; }

    public bool IsHeld(PointerButton button = PointerButton.Primary) => false;

    public bool WentDown(PointerButton button = PointerButton.Primary) => false;

    public bool WentUp(PointerButton button = PointerButton.Primary) => false;

    public bool IsHeld(Key key) => false;

    public bool WentDown(Key key) => false;

    public bool WentUp(Key key) => false;

    /// <summary>Every object that the pointer would hit at a canvas point, the topmost first.</summary>
    public List<SceneObject> ObjectsAt(Vector2 canvasPoint) => [];

    public void ReportMove(Vector2 canvasPoint) => Position = canvasPoint;

    /// <summary>The pointer left the window.</summary>
    public void ReportLeave()
    {
    }

    public void ReportDown(Vector2 canvasPoint, PointerButton button = PointerButton.Primary) => Position = canvasPoint;

    public void ReportUp(Vector2 canvasPoint, PointerButton button = PointerButton.Primary) => Position = canvasPoint;

    /// <summary>Notches of the wheel, parts of them included: y grows away from the player, x to the right.</summary>
    public void ReportWheel(Vector2 steps)
    {
    }

    /// <summary>A key that repeats while it is held is reported as down again.</summary>
    public void ReportKey(Key key, bool isDown)
    {
    }

    /// <summary>Text as the system has composed it.</summary>
    public void ReportText(string text)
    {
    }

    internal void Step()
    {
        _ = world;
        Delta = Vector2.Zero;
    }
}
