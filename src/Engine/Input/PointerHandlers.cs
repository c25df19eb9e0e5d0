using System.Numerics;

namespace Tovlin.Engine.Input;

// An event goes to the topmost graphic under the pointer, and from there up to the nearest object with a component that
// handles this kind of event. All such components of that object get it; what lies further up doesn't.

public interface IPointerDown
{
    void OnPointerDown(PointerEvent e);
}

/// <summary>Handles the release of a press that this object got, wherever the pointer is by then.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}

/// <summary>Handles a click: a press and a release on this object, without a drag between them.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent e);
}

/// <summary>Handles the pointer moving onto this object or one below it.</summary>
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
    /// <summary>
    /// Whether this object accepts a drag in that direction. A list that scrolls sideways leaves vertical drags to the list around it.
    /// </summary>
    bool TakesDrag(Vector2 direction) => true;

    /// <summary>Called when the pointer is pressed on this object and may start a drag. A gliding list stops then.</summary>
    void OnDragPrepared(PointerEvent e);

    void OnDragBegin(PointerEvent e);

    void OnDrag(PointerEvent e);

    void OnDragEnd(PointerEvent e);
}

public interface IScroll
{
    /// <param name="e">The pointer.</param>
    /// <param name="steps">Notches of the wheel: y is positive away from the player, x to the right.</param>
    void OnScroll(PointerEvent e, Vector2 steps);
}
