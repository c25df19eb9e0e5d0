using System.Numerics;

namespace Tovlin.Unopened.Tools;

/// <summary>Catches all pointer events and ignores them, so that the objects around it don't receive them.</summary>
public sealed class PointerHandlerLogger : Behaviour, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick, IDrag, IScroll
{
    public void OnPointerEnter(PointerEvent e) { }

    public void OnPointerExit(PointerEvent e) { }

    public void OnPointerDown(PointerEvent e) { }

    public void OnPointerUp(PointerEvent e) { }

    public void OnPointerClick(PointerEvent e) { }

    public void OnDragPrepared(PointerEvent e) { }

    public void OnDragBegin(PointerEvent e) { }

    public void OnDrag(PointerEvent e) { }

    public void OnDragEnd(PointerEvent e) { }

    public void OnScroll(PointerEvent e, Vector2 steps) { }
}
