/*
 * Turns pointer positions into events for scene objects. Press looks up the targets, Move begins
 * and continues a drag once the threshold is reached, and Release or Cancel ends both, while Hover
 * keeps the chain of objects under the pointer. One event object, e, is changed and sent again
 * throughout, so its values must be set before a handler is called. The fields pressed and dragged
 * are cleared before their final event goes out, so that a handler that calls back in doesn't
 * cause it twice.
 */
using System.Numerics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Input;

/// <summary>Tracks the pointer in the scene: the objects that it hovers over, and the current press, click or drag.</summary>
internal sealed class Gesture(World world)
{
    private readonly PointerEvent e = new();
    /// <summary>
    /// Filled by PrepareDrag with the innermost object first, so that TryBeginDrag prefers it to
    /// the outer ones.
    /// </summary>
    private readonly List<SceneObject> draggable = [];
    private List<SceneObject> hovered = [];
    private List<SceneObject> previouslyHovered = [];
    private bool isPressed;
    private SceneObject? pressed;
    private SceneObject? clickable;
    private SceneObject? dragged;

    public SceneObject? Target => e.Target;

    /// <summary>The topmost object that the pointer hovers over.</summary>
    public SceneObject? Hovered => hovered is [var top, ..] ? top : null;

    public void Press(Vector2 point)
    {
        // Ends a press that is still open, so that its objects get their closing events before the
        // state is overwritten.
        Release(point);
        MoveTo(point);
        isPressed = true;
        e.PressPosition = point;
        e.IsUsed = false;
        e.Target = HitTest.Top(world.Root, point);

        PrepareDrag();
        // A handler that marks the event as used while a drag is prepared suppresses pointer-down,
        // pointer-up and click, but a drag can still begin.
        if (e.IsUsed)
            return;
        pressed = Handlers.FindAnswering<IPointerUp>(e.Target);
        clickable = Handlers.FindAnswering<IPointerClick>(e.Target);
        Handlers.Send<IPointerDown>(Handlers.FindAnswering<IPointerDown>(e.Target), e, static (h, e) => h.OnPointerDown(e));
    }

    public void Move(Vector2 point)
    {
        MoveTo(point);
        if (!isPressed)
            return;
        if (dragged is null)
            TryBeginDrag();
        if (dragged is not null)
            Handlers.Send<IDrag>(dragged, e, static (h, e) => h.OnDrag(e));
    }

    public void Release(Vector2 point)
    {
        if (!isPressed)
            return;
        // This last movement can still begin a drag, which clears clickable, so that no click
        // follows.
        if (point != e.Position)
            Move(point);
        e.Target = HitTest.Top(world.Root, point);
        // Kept here because EndPress clears the field, and the click is sent after pointer-up.
        var clicked = clickable;
        EndPress();
        if (clicked is not null && clicked == Handlers.FindAnswering<IPointerClick>(e.Target))
            Handlers.Send<IPointerClick>(clicked, e, static (h, e) => h.OnPointerClick(e));
        EndDrag();
    }

    /// <summary>Ends everything after touch was switched off: the pointer leaves all objects, and a press ends without a click.</summary>
    public void Cancel()
    {
        Hover(null);
        if (!isPressed)
            return;
        EndPress();
        EndDrag();
    }

    public void Turn(Vector2 point, Vector2 steps)
    {
        MoveTo(point);
        e.Target = HitTest.Top(world.Root, point);
        Handlers.Send<IScroll>(Handlers.Find<IScroll>(e.Target), e, (h, e) => h.OnScroll(e, steps));
    }

    /// <summary>
    /// Sets the object under the pointer. All objects that the pointer leaves or enters are told, up to the top of the scene.
    /// </summary>
    public void Hover(SceneObject? target)
    {
        (hovered, previouslyHovered) = (previouslyHovered, hovered);
        hovered.Clear();
        for (var o = target; o is not null; o = o.Parent)
            hovered.Add(o);

        e.Target = target;
        // When the pointer goes from one button to another in the same panel, the first is left
        // and the second entered. The panel is in both lists and is told nothing.
        foreach (var left in previouslyHovered)
        {
            if (!hovered.Contains(left))
                Handlers.Send<IPointerExit>(left, e, static (h, e) => h.OnPointerExit(e));
        }

        foreach (var entered in hovered)
        {
            if (!previouslyHovered.Contains(entered))
                Handlers.Send<IPointerEnter>(entered, e, static (h, e) => h.OnPointerEnter(e));
        }
    }

    private void MoveTo(Vector2 point)
    {
        e.Delta = point - e.Position;
        e.Position = point;
    }

    private void PrepareDrag()
    {
        // All lists around the point are told, so that an outer list stops gliding, too.
        draggable.Clear();
        for (var o = Handlers.Find<IDrag>(e.Target); o is not null; o = Handlers.Find<IDrag>(o.Parent))
            draggable.Add(o);
        foreach (var o in draggable)
            Handlers.Send<IDrag>(o, e, static (h, e) => h.OnDragPrepared(e));
    }

    private void TryBeginDrag()
    {
        var movement = e.Position - e.PressPosition;
        // Zero is tested separately, because a threshold of 0 would let it through to the division
        // by the length below.
        if (movement == Vector2.Zero || movement.Length() < world.Input.DragThreshold)
            return;
        // If no object takes the movement, the next Move tries again with the whole distance from
        // the press.
        dragged = draggable.Find(o => o.IsActive && o.GetAll<IDrag>().Any(h => h.TakesDrag(movement)));
        if (dragged is null)
            return;

        e.IsDragging = true;
        // The point at the threshold's distance from the press: with a threshold of 10, a press at
        // (100, 100) and the pointer at (130, 140), it is (106, 108).
        e.DragStart = e.PressPosition + movement * (world.Input.DragThreshold / movement.Length());
        clickable = null;
        // If the pressed object is also the dragged one, its pointer-up waits until EndPress.
        if (pressed != dragged)
            ReleasePressed();
        Handlers.Send<IDrag>(dragged, e, static (h, e) => h.OnDragBegin(e));
    }

    private void EndPress()
    {
        isPressed = false;
        clickable = null;
        ReleasePressed();
    }

    private void ReleasePressed()
    {
        var released = pressed;
        pressed = null;
        Handlers.Send<IPointerUp>(released, e, static (h, e) => h.OnPointerUp(e));
    }

    private void EndDrag()
    {
        var ended = dragged;
        dragged = null;
        Handlers.Send<IDrag>(ended, e, static (h, e) => h.OnDragEnd(e));
        // Reset after the event, so that OnDragEnd still sees a drag in progress.
        e.IsDragging = false;
    }
}
