using System.Numerics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Input;

/// <summary>What the pointer is doing to the scene: what it hovers over, and the press, click or drag that is under way.</summary>
internal sealed class Gesture(World world)
{
    private readonly PointerEvent e = new();
    private readonly List<SceneObject> draggable = [];
    private List<SceneObject> hovered = [];
    private List<SceneObject> hovering = [];
    private bool isPressed;
    private SceneObject? pressed;
    private SceneObject? clickable;
    private SceneObject? dragged;

    public SceneObject? Target => e.Target;

    /// <summary>The topmost object under the resting pointer.</summary>
    public SceneObject? Hovered => hovered is [var top, ..] ? top : null;

    public void Press(Vector2 point)
    {
        Release(point);
        MoveTo(point);
        isPressed = true;
        e.PressPosition = point;
        e.IsUsed = false;
        e.Target = HitTest.Top(world.Root, point);

        PrepareDrag();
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
        if (point != e.Position)
            Move(point);
        e.Target = HitTest.Top(world.Root, point);
        var clicked = clickable;
        LetGo();
        if (clicked is not null && clicked == Handlers.FindAnswering<IPointerClick>(e.Target))
            Handlers.Send<IPointerClick>(clicked, e, static (h, e) => h.OnPointerClick(e));
        EndDrag();
    }

    /// <summary>Touch was switched off: the pointer leaves everything, and what it held is let go without a click.</summary>
    public void Cancel()
    {
        Hover(null);
        if (!isPressed)
            return;
        LetGo();
        EndDrag();
    }

    public void Turn(Vector2 point, Vector2 steps)
    {
        MoveTo(point);
        e.Target = HitTest.Top(world.Root, point);
        Handlers.Send<IScroll>(Handlers.Find<IScroll>(e.Target), e, (h, e) => h.OnScroll(e, steps));
    }

    /// <summary>Tells who is left and who is entered, from the object under the pointer up to the top of the scene.</summary>
    public void Hover(SceneObject? target)
    {
        (hovered, hovering) = (hovering, hovered);
        hovered.Clear();
        for (var o = target; o is not null; o = o.Parent)
            hovered.Add(o);

        e.Target = target;
        foreach (var left in hovering)
        {
            if (!hovered.Contains(left))
                Handlers.Send<IPointerExit>(left, e, static (h, e) => h.OnPointerExit(e));
        }

        foreach (var entered in hovered)
        {
            if (!hovering.Contains(entered))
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
        // All lists round the point are told, so that the outer one stops gliding, too.
        draggable.Clear();
        for (var o = Handlers.Find<IDrag>(e.Target); o is not null; o = Handlers.Find<IDrag>(o.Parent))
            draggable.Add(o);
        foreach (var o in draggable)
            Handlers.Send<IDrag>(o, e, static (h, e) => h.OnDragPrepared(e));
    }

    private void TryBeginDrag()
    {
        var way = e.Position - e.PressPosition;
        if (way == Vector2.Zero || way.Length() < world.Input.DragThreshold)
            return;
        dragged = draggable.Find(o => o.IsActive && o.GetAll<IDrag>().Any(h => h.TakesDrag(way)));
        if (dragged is null)
            return;

        e.IsDragging = true;
        e.DragStart = e.PressPosition + way * (world.Input.DragThreshold / way.Length());
        clickable = null;
        if (pressed != dragged)
            LetGoOfPressed();
        Handlers.Send<IDrag>(dragged, e, static (h, e) => h.OnDragBegin(e));
    }

    private void LetGo()
    {
        isPressed = false;
        clickable = null;
        LetGoOfPressed();
    }

    private void LetGoOfPressed()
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
        e.IsDragging = false;
    }
}
