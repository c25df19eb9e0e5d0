using System.Numerics;
using Tovlin.Engine.Input;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Widgets;

/// <summary>
/// Shows a part of something larger, which the player drags, flicks or turns the wheel over. It needs a graphic on its
/// object that catches the pointer between the things inside, and a mask to cut off what hangs over.
/// </summary>
public sealed class ScrollView : Behaviour, IDrag, IScroll
{
    /// <summary>Canvas units for one notch of the wheel.</summary>
    private const float Notch = 150;

    /// <summary>From this speed on a press only stops the content; below it the player means what lies there.</summary>
    private const float Gliding = 60;

    private Vector2 velocity;
    private Vector2 wheelWay;
    private Vector2 pointerStart;
    private Vector2 contentStart;
    private Vector2 lastPlace;
    private (Vector2 Place, Vector2 Size, Vector2 View) told;

    /// <summary>Tells <see cref="Position"/> whenever the content has moved or changed its size.</summary>
    public event Action<Vector2>? ValueChanged;

    public SceneObject? Content
    {
        get => field.OrNull();
        set;
    }

    /// <summary>The part through which the content is seen; this object itself when nothing else is set.</summary>
    public SceneObject Viewport
    {
        get => field.OrNull() ?? Object;
        set;
    } = null!;

    public bool Horizontal { get; set; } = true;

    public bool Vertical { get; set; } = true;

    /// <summary>About how many seconds the content takes to come back from beyond its end; 0 stops it at the end.</summary>
    public float Elasticity { get; set; } = 0.1f;

    public bool HasInertia { get; set; } = true;

    /// <summary>The part of its speed that a gliding content keeps for each second.</summary>
    public float Deceleration { get; set; } = 0.135f;

    /// <summary>How far one notch of the wheel goes, as a multiple of the usual way.</summary>
    public float Sensitivity { get; set; } = 1;

    /// <summary>How far the content goes for each unit of the pointer's way.</summary>
    public float DragFactor { get; set; } = 1;

    /// <summary>How quickly the speed kept for the glide follows the drag.</summary>
    public float FollowRate { get; set; } = 10;

    /// <summary>Canvas units a second, y up.</summary>
    public Vector2 Velocity
    {
        get => velocity;
        set => velocity = IsNumber(value) ? value : Vector2.Zero;
    }

    public bool IsDragged { get; private set; }

    /// <summary>
    /// What is seen of the content: x from 0 (left end) to 1, y from 0 (bottom end) to 1 (top). Setting it ends all movement.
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

    public void StopMovement() => velocity = wheelWay = Vector2.Zero;

    /// <summary>Puts the content elsewhere under a drag or glide, which goes on from there: something grew above what is seen.</summary>
    public void ShiftContent(Vector2 way)
    {
        if (Content is not { } content)
            return;
        content.Placement.AnchoredPosition += way;
        contentStart += way;
        lastPlace += way;
    }

    bool IDrag.TakesDrag(Vector2 direction)
    {
        var isSideways = Math.Abs(direction.X) > Math.Abs(direction.Y);
        return Content is not null && (isSideways ? Horizontal : Vertical);
    }

    void IDrag.OnDragPrepared(PointerEvent e)
    {
        if (velocity.Length() > Gliding)
            e.Use();
        StopMovement();
    }

    void IDrag.OnDragBegin(PointerEvent e)
    {
        if (Content is not { } content)
            return;
        IsDragged = true;
        pointerStart = Viewport.Placement.FromCanvas(e.DragStart);
        contentStart = lastPlace = content.Placement.AnchoredPosition;
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        if (!IsDragged || Content is not { } content)
            return;
        var way = (Viewport.Placement.FromCanvas(e.Position) - pointerStart) * DragFactor;
        var (min, max) = Range(content);
        var wanted = contentStart + way * new Vector2(Horizontal ? 1 : 0, Vertical ? 1 : 0);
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
        // A strip that only goes sideways leaves the wheel to the list round it, or else moves with it.
        var isAcross = Horizontal && !Vertical && Math.Abs(steps.Y) > Math.Abs(steps.X);
        if (isAcross && Object.Parent?.GetInParents<ScrollView>() is IScroll outer)
        {
            outer.OnScroll(e, steps);
            return;
        }

        if (Content is not { } content)
            return;
        var way = new Vector2(Horizontal ? (isAcross ? steps.Y : -steps.X) : 0, Vertical ? -steps.Y : 0);
        var (min, max) = Range(content);
        var place = content.Placement.AnchoredPosition;
        velocity = Vector2.Zero;
        wheelWay = Vector2.Clamp(place + wheelWay + way * Notch * Sensitivity, min, max) - place;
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
            MoveOn(content, seconds);
        lastPlace = content.Placement.AnchoredPosition;
        TellChange(content);
    }

    private void FollowDrag(Vector2 place, float seconds)
    {
        if (HasInertia)
            velocity = Vector2.Lerp(velocity, (place - lastPlace) / seconds, Math.Clamp(seconds * FollowRate, 0, 1));
    }

    private void MoveOn(SceneObject content, float seconds)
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

        var turned = wheelWay * (1 - MathF.Exp(-14 * seconds));
        if (wheelWay.Length() < 1)
            turned = wheelWay;
        wheelWay -= turned;

        var moved = new Vector2(x.Position, y.Position) + turned;
        if (moved == place)
            return;
        content.Placement.AnchoredPosition = moved;
        World.StayLively();
    }

    private void TellChange(SceneObject content)
    {
        var now = State(content);
        if (now == told)
            return;
        told = now;
        ValueChanged?.Invoke(Position);
    }

    private bool IsAtRest(SceneObject content) =>
        !IsDragged && velocity == Vector2.Zero && wheelWay == Vector2.Zero && told == State(content);

    private (Vector2 Place, Vector2 Size, Vector2 View) State(SceneObject content) =>
        (content.Placement.AnchoredPosition, content.Placement.Size, Viewport.Placement.Size);

    private float PositionAlong(int axis)
    {
        if (Content is not { } content)
            return axis;
        var (min, max) = Range(content);
        var way = max[axis] - min[axis];
        return way < 0.01f ? axis : (max[axis] - content.Placement.AnchoredPosition[axis]) / way;
    }

    private void MoveAlong(int axis, float position)
    {
        if (Content is not { } content || !float.IsFinite(position))
            return;

        // What was filled a moment ago must have its size before its end can be found.
        World.Layout.Run();
        var (min, max) = Range(content);
        var place = content.Placement.AnchoredPosition;
        place[axis] = max[axis] + (min[axis] - max[axis]) * position;
        velocity[axis] = wheelWay[axis] = 0;
        content.Placement.AnchoredPosition = place;
        TellChange(content);
    }

    /// <summary>The places of the content at which it fills the view, from the upper right end to the lower left one.</summary>
    private (Vector2 Min, Vector2 Max) Range(SceneObject content)
    {
        var view = Viewport.Placement;
        var place = content.Placement;
        var lower = view.FromCanvas(place.ToCanvas(place.Rect.Min));
        var upper = view.FromCanvas(place.ToCanvas(place.Rect.Max));

        // A content that is smaller than the view stays where its pivot holds it.
        var spare = Vector2.Max(view.Size - (upper - lower), Vector2.Zero);
        lower -= spare * place.Pivot;
        upper += spare * (Vector2.One - place.Pivot);
        var max = place.AnchoredPosition + view.Rect.Min - lower;

        // Both ends are one place then, and rounding must not put them the wrong way round.
        return (Vector2.Min(place.AnchoredPosition + view.Rect.Max - upper, max), max);
    }

    /// <summary>Beyond its ends a content follows less and less, and never further than the view is long.</summary>
    private Vector2 Stretch(Vector2 beyond)
    {
        if (Elasticity <= 0)
            return Vector2.Zero;
        var size = Vector2.Max(Viewport.Placement.Size, Vector2.One);
        return beyond / (Vector2.Abs(beyond) / size + new Vector2(1 / 0.55f));
    }

    private static bool IsNumber(Vector2 v) => float.IsFinite(v.X) && float.IsFinite(v.Y);
}
