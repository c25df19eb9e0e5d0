using System.Numerics;

namespace Tovlin.Engine.Input;

/// <summary>Where a pointer is and what it does, as the handlers on scene objects see it.</summary>
public sealed class PointerEvent
{
    /// <summary>Canvas units.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Movement since the last event, in canvas units.</summary>
    public Vector2 Delta { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    public bool IsDragging { get; internal set; }
}

public interface IPointerDown
{
    void OnPointerDown(PointerEvent e);
}

public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}

public interface IPointerClick
{
    void OnPointerClick(PointerEvent e);
}

public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent e);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEvent e);
}

public interface IDrag
{
    /// <summary>The pointer went down here and may start to drag: a gliding list stops.</summary>
    void OnDragPrepared(PointerEvent e);

    void OnDragBegin(PointerEvent e);

    void OnDrag(PointerEvent e);

    void OnDragEnd(PointerEvent e);
}

public interface IScroll
{
    /// <param name="e">The pointer.</param>
    /// <param name="steps">Notches of the wheel; y grows away from the player.</param>
    void OnScroll(PointerEvent e, Vector2 steps);
}

/// <summary>Keys that the game asks for by name.</summary>
public enum Key
{
    None,
    Escape,
    Return,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Tab,
    Space,
    LeftShift,
    W,
    A,
    S,
    D,
    Q,
    E,
    Digit0,
    Digit1,
    Digit2,
    Digit3,
    Digit4,
    Digit5,
    Digit6,
    Digit7,
    Digit8,
    Digit9,
    SelectAll,
    Copy,
    Cut,
    Paste,
    Undo,
}

/// <summary>Takes what the window or a test reports, and hands it out at the start of the next frame.</summary>
public sealed class PointerInput(World world)
{
    /// <summary>The one switch for all touch: while off, no press reaches anything.</summary>
    public bool Enabled { get; set; } = true;

    /// <summary>Canvas units.</summary>
    public Vector2 Position { get; private set; }

    public void ReportMove(Vector2 canvasPoint) => Position = canvasPoint;

    public void ReportDown(Vector2 canvasPoint) => Position = canvasPoint;

    public void ReportUp(Vector2 canvasPoint) => Position = canvasPoint;

    public void ReportWheel(Vector2 steps) => _ = steps;

    public void ReportKey(Key key, bool isDown) => _ = (key, isDown);

    public void ReportText(string text) => _ = text;

    internal void Step() => _ = world;
}
