using System.Numerics;

namespace Tovlin.Engine.Input;

// An event goes to the topmost graphic under the pointer, and from there up to the nearest object with a component that
// handles this kind of event. All such components of that object get it; what lies further up doesn't.

public interface IPointerDown
{
    void OnPointerDown(PointerEvent e);
}

/// <summary>The release of a press that this object got, wherever the pointer is by then.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}

/// <summary>Pressed and released here, without a drag between.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent e);
}

/// <summary>The pointer came over this object or something below it.</summary>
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
    /// Whether this object wants a drag in that direction. A list that scrolls sideways leaves up and down to the list round it.
    /// </summary>
    bool TakesDrag(Vector2 direction) => true;

    /// <summary>The pointer went down here and may start to drag: a gliding list stops.</summary>
    void OnDragPrepared(PointerEvent e);

    void OnDragBegin(PointerEvent e);

    void OnDrag(PointerEvent e);

    void OnDragEnd(PointerEvent e);
}

public interface IScroll
{
    /// <param name="e">The pointer.</param>
    /// <param name="steps">Notches of the wheel: y grows away from the player, x to the right.</param>
    void OnScroll(PointerEvent e, Vector2 steps);
}
