using Tovlin.Engine.Motion;

namespace Tovlin.Engine.Widgets;

/// <content>Scrolls the list and keeps its position.</content>
public sealed partial class RecyclingList
{
    /// <summary>
    /// The place to which code last scrolled. It is kept until the player scrolls, even if the visible area changes its size.
    /// </summary>
    private Spot? spot;

    /// <summary>The last position that was set by code. Any other position means that the player has scrolled.</summary>
    private float ownPosition;
    private Tween? glide;

    /// <summary>The scroll position as a share, from 0 at the start to 1 at the end.</summary>
    public float NormalizedPosition
    {
        get => MaxScroll > 0 ? Math.Clamp(ScrollPosition / MaxScroll, 0, 1) : 0;
        set => RunOrDelay(() => StandAt(Spot.Part(value)));
    }

    /// <summary>The distance from the start of the list to the start of the visible area, in canvas units.</summary>
    public float ScrollPosition
    {
        get => IsHorizontal ? -Content.AnchoredPosition.X : Content.AnchoredPosition.Y;
        set => RunOrDelay(() =>
        {
            spot = null;
            MoveTo(value);
        });
    }

    private float ViewLength => IsHorizontal ? Scroll.Viewport.Placement.Width : Scroll.Viewport.Placement.Height;

    /// <summary>The longest way that the list can be scrolled.</summary>
    private float MaxScroll => MathF.Max(rows.TotalLength - ViewLength, 0);

    /// <summary>
    /// Scrolls so that a point of a row lies at a point of the visible area, as far as the ends of the list allow. Both points are shares:
    /// 0 is the start, 1 the end.
    /// </summary>
    public void JumpTo(int dataIndex, float scrollerOffset = 0, float cellOffset = 0) => RunOrDelay(() =>
    {
        glide?.Kill();
        Scroll.StopMovement();
        StandAt(new(dataIndex, scrollerOffset, cellOffset));
    });

    /// <summary>Scrolls like <see cref="JumpTo"/>, but as an animation. It stops if the player scrolls.</summary>
    public Tween GlideTo(int dataIndex, float seconds, Ease ease = Ease.Default, float scrollerOffset = 0, float cellOffset = 0)
    {
        glide?.Kill();
        Scroll.StopMovement();
        var goal = new Spot(dataIndex, scrollerOffset, cellOffset);
        var start = ownPosition = ScrollPosition;
        var tween = Tween.Value(0f, 1f, seconds, share => GlideOn(start, goal, share)).Eased(ease).Unscaled().BoundTo(this);
        return glide = tween.OnComplete(() => spot = goal);
    }

    private void GlideOn(float start, Spot goal, float share)
    {
        if (IsMovedByPlayer())
            glide?.Kill();
        else
            ScrollPosition = start + (PositionOf(goal) - start) * share;
    }

    private void OnScrolled()
    {
        if (IsMovedByPlayer())
            spot = null;
        if (isBusy)
            delayedCalls.Enqueue(static () => { });
        else
            ShowRowsInSight();
    }

    private bool IsMovedByPlayer() => Scroll.IsDragged || MathF.Abs(ScrollPosition - ownPosition) > 0.5f;

    private void StandAt(Spot wanted)
    {
        spot = wanted;
        MoveTo(PositionOf(wanted));
    }

    private void MoveTo(float position)
    {
        ownPosition = Math.Clamp(position, 0, MaxScroll);
        var distance = ownPosition - ScrollPosition;
        Scroll.ShiftContent(IsHorizontal ? new(-distance, 0) : new(0, distance));
    }

    private float PositionOf(Spot wanted)
    {
        if (wanted.Row is not { } row)
            return wanted.InView * MaxScroll;
        if (rows.Count == 0)
            return 0;
        row = Math.Clamp(row, 0, rows.Count - 1);
        return rows.StartOf(row) + rows.LengthOf(row) * wanted.InRow - ViewLength * wanted.InView;
    }

    /// <summary>
    /// A place to scroll to: a point of a row at a point of the visible area or, without a row, a share of the whole way.
    /// </summary>
    private readonly record struct Spot(int? Row, float InView, float InRow)
    {
        public static Spot Part(float normalized) => new(null, float.IsNaN(normalized) ? 0 : Math.Clamp(normalized, 0, 1), 0);
    }
}
