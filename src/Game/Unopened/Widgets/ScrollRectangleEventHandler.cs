using System.Numerics;

namespace Tovlin.Unopened.Widgets;

/// <summary>Sits beside a scroll view and knows whether it is being dragged.</summary>
public partial class ScrollRectangleEventHandler : Behaviour, IDrag
{
    /// <summary>That of its own object when there is no other.</summary>
    public ScrollView? scrollRect;

    public bool IsDragging { get; private set; }

    public virtual bool IsSetUp => scrollRect.Exists() && scrollRect.Content.Exists();

    public void TryResetInertia() => scrollRect.OrNull()?.StopMovement();

    public virtual void OnDragPrepared(PointerEvent e)
    {
    }

    public virtual void OnDragBegin(PointerEvent e) => IsDragging = true;

    public virtual void OnDrag(PointerEvent e)
    {
    }

    public virtual void OnDragEnd(PointerEvent e) => IsDragging = false;

    /// <summary>It only listens: a drag that the scroll view doesn't want goes on to the lists around it.</summary>
    bool IDrag.TakesDrag(Vector2 direction) => (scrollRect as IDrag)?.TakesDrag(direction) == true;

    protected override void OnWake() => scrollRect ??= Get<ScrollView>();
}
