using System.Numerics;

namespace Tovlin.Unopened.Widgets;

/// <summary>Tells whether the scroll view beside it is being dragged.</summary>
public partial class ScrollRectangleEventHandler : Behaviour, IDrag
{
    /// <summary>The scroll view; if the template sets none, that of this object.</summary>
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

    /// <summary>Accepts only drags that the scroll view accepts. All others go on to the lists around it.</summary>
    bool IDrag.TakesDrag(Vector2 direction) => (scrollRect as IDrag)?.TakesDrag(direction) == true;

    protected override void OnWake() => scrollRect ??= Get<ScrollView>();
}
