using Tovlin.Engine.Motion;

namespace Tovlin.Engine.Widgets;

/// <content>Where the list stands, and how it gets elsewhere.</content>
public sealed partial class RecyclingList
{
    /// <summary>Where the list was last told to stand. It holds until the player scrolls, also when the view gets another size.</summary>
    private Spot? spot;

    /// <summary>The position that the list gave itself; any other one comes from the player.</summary>
    private float ownPosition;
    private Tween? glide;

    /// <summary>Where the list stands: 0 is the start, 1 the end.</summary>
    public float NormalizedPosition
    {
        get => Hidden > 0 ? Math.Clamp(ScrollPosition / Hidden, 0, 1) : 0;
        set => Do(() => StandAt(Spot.Part(value)));
    }

    /// <summary>Canvas units between the start of the list and the start of the visible area.</summary>
    public float ScrollPosition
    {
        get => IsHorizontal ? -Content.AnchoredPosition.X : Content.AnchoredPosition.Y;
        set => Do(() =>
        {
            spot = null;
            MoveTo(value);
        });
    }

    private float ViewLength => IsHorizontal ? Scroll.Viewport.Placement.Width : Scroll.Viewport.Placement.Height;

    /// <summary>How far the list can be scrolled.</summary>
    private float Hidden => MathF.Max(rows.TotalLength - ViewLength, 0);

    /// <summary>
    /// Scrolls so that a point of a row lies at a point of the visible area, as near as the ends of the list allow.
    /// Both points are fractions: 0 is the start, 1 the end.
    /// </summary>
    public void JumpTo(int dataIndex, float scrollerOffset = 0, float cellOffset = 0) => Do(() =>
    {
        glide?.Kill();
        Scroll.StopMovement();
        StandAt(new(dataIndex, scrollerOffset, cellOffset));
    });

    /// <summary>As <see cref="JumpTo"/>, in a motion that ends when the player takes the list in hand.</summary>
    public Tween GlideTo(int dataIndex, float seconds, Ease ease = Ease.Default, float scrollerOffset = 0, float cellOffset = 0)
    {
        glide?.Kill();
        Scroll.StopMovement();
        var goal = new Spot(dataIndex, scrollerOffset, cellOffset);
        var start = ownPosition = ScrollPosition;
        var way = Tween.Value(0f, 1f, seconds, share => GlideOn(start, goal, share)).Eased(ease).Unscaled().BoundTo(this);
        return glide = way.OnComplete(() => spot = goal);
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
            waiting.Enqueue(static () => { });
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
        ownPosition = Math.Clamp(position, 0, Hidden);
        var way = ownPosition - ScrollPosition;
        Scroll.ShiftContent(IsHorizontal ? new(-way, 0) : new(0, way));
    }

    private float PositionOf(Spot wanted)
    {
        if (wanted.Row is not { } row)
            return wanted.InView * Hidden;
        if (rows.Count == 0)
            return 0;
        row = Math.Clamp(row, 0, rows.Count - 1);
        return rows.StartOf(row) + rows.LengthOf(row) * wanted.InRow - ViewLength * wanted.InView;
    }

    /// <summary>A point of a row at a point of the visible area; without a row, a part of the whole way.</summary>
    private readonly record struct Spot(int? Row, float InView, float InRow)
    {
        public static Spot Part(float normalized) => new(null, float.IsNaN(normalized) ? 0 : Math.Clamp(normalized, 0, 1), 0);
    }
}
