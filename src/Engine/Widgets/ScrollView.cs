using System.Numerics;
using Tovlin.Engine.Input;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

/// <summary>
/// Shows a part of a larger content, which the player scrolls by dragging or with the mouse wheel. Its object needs a graphic that catches
/// the pointer, also between the parts of the content, and a mask that hides what lies outside.
/// </summary>
public sealed class ScrollView : Behaviour, IDrag, IScroll
{
    /// <summary>The distance for one notch of the mouse wheel, in canvas units.</summary>
    private const float NotchDistance = 150;

    /// <summary>
    /// The speed from which a press only stops the content. If it is slower, the press also reaches what lies below the pointer.
    /// </summary>
    private const float GlidingSpeed = 60;

    private Vector2 velocity;

    /// <summary>The distance that the mouse wheel has requested and that the content has still to move.</summary>
    private Vector2 wheelDistance;
    private Vector2 pointerStart;
    private Vector2 contentStart;
    private Vector2 lastPosition;
    private (Vector2 Place, Vector2 Size, Vector2 View) lastReported;

    /// <summary>Raised with the new <see cref="Position"/> when the content has moved or changed its size.</summary>
    public event Action<Vector2>? ValueChanged;

    public SceneObject? Content
    {
        get => field.OrNull();
        set;
    }

    /// <summary>The object that bounds the visible part of the content; by default this object itself.</summary>
    public SceneObject Viewport
    {
        get => field.OrNull() ?? Object;
        set;
    } = null!;

    public bool Horizontal { get; set; } = true;

    public bool Vertical { get; set; } = true;

    /// <summary>Roughly how long the content takes to spring back from beyond its end, in seconds; 0 stops it at the end.</summary>
    public float Elasticity { get; set; } = 0.1f;

    public bool HasInertia { get; set; } = true;

    /// <summary>The share of its speed that gliding content keeps each second.</summary>
    public float Deceleration { get; set; } = 0.135f;

    /// <summary>The factor for the distance that the mouse wheel scrolls.</summary>
    public float Sensitivity { get; set; } = 1;

    /// <summary>The distance that the content moves for each unit that the pointer moves.</summary>
    public float DragFactor { get; set; } = 1;

    /// <summary>How quickly the speed for gliding adapts to the speed of the drag.</summary>
    public float FollowRate { get; set; } = 10;

    /// <summary>The speed of the content in canvas units per second, with y going up.</summary>
    public Vector2 Velocity
    {
        get => velocity;
        set => velocity = IsNumber(value) ? value : Vector2.Zero;
    }

    public bool IsDragged { get; private set; }

    /// <summary>
    /// The visible part of the content: x from 0 (left end) to 1 (right end), y from 0 (bottom) to 1 (top). Setting it stops all movement.
    /// </summary>
    public Vector2 Position
    {
        get => new(HorizontalPosition, VerticalPosition);
        set => (HorizontalPosition, VerticalPosition) = (value.X, value.Y);
    }

    public float HorizontalPosition
    {
        get => PositionAlong(0);
        set => MoveAlong(0, value);
    }

    public float VerticalPosition
    {
        get => PositionAlong(1);
        set => MoveAlong(1, value);
    }

    public void StopMovement() => velocity = wheelDistance = Vector2.Zero;

    /// <summary>Moves the content without ending a drag or glide, for example because something above the visible part has grown.</summary>
    public void ShiftContent(Vector2 distance)
    {
        if (Content is not { } content)
            return;
        content.Placement.AnchoredPosition += distance;
        contentStart += distance;
        lastPosition += distance;
    }

    bool IDrag.TakesDrag(Vector2 direction)
    {
        var isSideways = Math.Abs(direction.X) > Math.Abs(direction.Y);
        return Content is not null && (isSideways ? Horizontal : Vertical);
    }

    void IDrag.OnDragPrepared(PointerEvent e)
    {
        if (velocity.Length() > GlidingSpeed)
            e.Use();
        StopMovement();
    }

    void IDrag.OnDragBegin(PointerEvent e)
    {
        if (Content is not { } content)
            return;
        IsDragged = true;
        pointerStart = Viewport.Placement.FromCanvas(e.DragStart);
        contentStart = lastPosition = content.Placement.AnchoredPosition;
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        if (!IsDragged || Content is not { } content)
            return;
        var distance = (Viewport.Placement.FromCanvas(e.Position) - pointerStart) * DragFactor;
        var (min, max) = Range(content);
        var wanted = contentStart + distance * new Vector2(Horizontal ? 1 : 0, Vertical ? 1 : 0);
        var reached = Vector2.Clamp(wanted, min, max);
        content.Placement.AnchoredPosition = reached + Stretch(wanted - reached);
    }

    void IDrag.OnDragEnd(PointerEvent e)
    {
        IsDragged = false;
        if (!HasInertia)
            velocity = Vector2.Zero;
    }

    void IScroll.OnScroll(PointerEvent e, Vector2 steps)
    {
        // A view that only scrolls sideways leaves the wheel to the scroll view around it. If there is none, the wheel scrolls it sideways.
        var isAcross = Horizontal && !Vertical && Math.Abs(steps.Y) > Math.Abs(steps.X);
        if (isAcross && Object.Parent?.GetInParents<ScrollView>() is IScroll outer)
        {
            outer.OnScroll(e, steps);
            return;
        }

        if (Content is not { } content)
            return;
        var distance = new Vector2(Horizontal ? (isAcross ? steps.Y : -steps.X) : 0, Vertical ? -steps.Y : 0);
        var (min, max) = Range(content);
        var place = content.Placement.AnchoredPosition;
        velocity = Vector2.Zero;
        wheelDistance = Vector2.Clamp(place + wheelDistance + distance * NotchDistance * Sensitivity, min, max) - place;
    }

    protected override void OnDisabled()
    {
        IsDragged = false;
        StopMovement();
    }

    protected internal override void OnLateFrame()
    {
        var seconds = (float)World.Clock.UnscaledDelta;
        if (seconds <= 0 || Content is not { } content || IsAtRest(content))
            return;
        if (IsDragged)
            FollowDrag(content.Placement.AnchoredPosition, seconds);
        else
            ContinueMovement(content, seconds);
        lastPosition = content.Placement.AnchoredPosition;
        ReportChange(content);
    }

    private void FollowDrag(Vector2 place, float seconds)
    {
        if (HasInertia)
            velocity = Vector2.Lerp(velocity, (place - lastPosition) / seconds, Math.Clamp(seconds * FollowRate, 0, 1));
    }

    private void ContinueMovement(SceneObject content, float seconds)
    {
        var (min, max) = Range(content);
        var place = content.Placement.AnchoredPosition;
        var x = new Glide(place.X, Horizontal ? velocity.X : 0);
        var y = new Glide(place.Y, Vertical ? velocity.Y : 0);
        if (Horizontal)
            x = x.Advance(seconds, min.X, max.X, Deceleration, Elasticity);
        if (Vertical)
            y = y.Advance(seconds, min.Y, max.Y, Deceleration, Elasticity);
        velocity = new(x.Speed, y.Speed);

        var wheelStep = wheelDistance * (1 - MathF.Exp(-14 * seconds));
        if (wheelDistance.Length() < 1)
            wheelStep = wheelDistance;
        wheelDistance -= wheelStep;

        var moved = new Vector2(x.Position, y.Position) + wheelStep;
        if (moved == place)
            return;
        content.Placement.AnchoredPosition = moved;
        World.StayLively();
    }

    private void ReportChange(SceneObject content)
    {
        var now = State(content);
        if (now == lastReported)
            return;
        lastReported = now;
        ValueChanged?.Invoke(Position);
    }

    private bool IsAtRest(SceneObject content) =>
        !IsDragged && velocity == Vector2.Zero && wheelDistance == Vector2.Zero && lastReported == State(content);

    private (Vector2 Place, Vector2 Size, Vector2 View) State(SceneObject content) =>
        (content.Placement.AnchoredPosition, content.Placement.Size, Viewport.Placement.Size);

    private float PositionAlong(int axis)
    {
        if (Content is not { } content)
            return axis;
        var (min, max) = Range(content);
        var distance = max[axis] - min[axis];
        return distance < 0.01f ? axis : (max[axis] - content.Placement.AnchoredPosition[axis]) / distance;
    }

    private void MoveAlong(int axis, float position)
    {
        if (Content is not { } content || !float.IsFinite(position))
            return;

        // Recently added content must be laid out first, as the position of its end depends on its size.
        World.Layout.Run();
        var (min, max) = Range(content);
        var place = content.Placement.AnchoredPosition;
        place[axis] = max[axis] + (min[axis] - max[axis]) * position;
        velocity[axis] = wheelDistance[axis] = 0;
        content.Placement.AnchoredPosition = place;
        ReportChange(content);
    }

    /// <summary>Returns the positions of the content at which it fills the view, from its upper right end to its lower left end.</summary>
    private (Vector2 Min, Vector2 Max) Range(SceneObject content)
    {
        var view = Viewport.Placement;
        var place = content.Placement;
        var lower = view.FromCanvas(place.ToCanvas(place.Rect.Min));
        var upper = view.FromCanvas(place.ToCanvas(place.Rect.Max));

        // Content that is smaller than the view stays where its pivot holds it.
        var spare = Vector2.Max(view.Size - (upper - lower), Vector2.Zero);
        lower -= spare * place.Pivot;
        upper += spare * (Vector2.One - place.Pivot);
        var max = place.AnchoredPosition + view.Rect.Min - lower;

        // The two ends are then the same position, and rounding must not swap them.
        return (Vector2.Min(place.AnchoredPosition + view.Rect.Max - upper, max), max);
    }

    /// <summary>
    /// Returns how far the content follows a drag beyond its end: less and less, and never further than the length of the view.
    /// </summary>
    private Vector2 Stretch(Vector2 beyond)
    {
        if (Elasticity <= 0)
            return Vector2.Zero;
        var size = Vector2.Max(Viewport.Placement.Size, Vector2.One);
        return beyond / (Vector2.Abs(beyond) / size + new Vector2(1 / 0.55f));
    }

    private static bool IsNumber(Vector2 v) => float.IsFinite(v.X) && float.IsFinite(v.Y);
}
