using System.Numerics;

namespace Tovlin.Ui.Widgets;

/// <summary>Brings something inside a scroll view into sight, as near as the ends of the content allow.</summary>
public static class ScrollExtension
{
    private const int X = 0;
    private const int Y = 1;

    /// <summary>The upright rectangle round the source, as seen from the target's pivot. Empty without a source.</summary>
    public static Rect TransformBoundsTo(this Placement? source, Placement target)
    {
        if (source is null)
            return default;
        var corners = source.WorldCorners().Select(corner => target.FromWorld(corner).AsVector2()).ToList();
        return Rect.FromCorners(corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
    }

    /// <summary>A way as a part of what is hidden of the content.</summary>
    /// <param name="scroll">Whose content.</param>
    /// <param name="axis">0 across, 1 up, 2 in depth.</param>
    /// <param name="distance">In canvas units.</param>
    public static float NormalizeScrollDistance(this ScrollView scroll, int axis, float distance)
    {
        var view = scroll.Viewport.Placement;
        var hidden = TransformBoundsTo(scroll.Content?.Placement, view).Size - view.Size;
        return distance / new Vector3(hidden, 0)[axis];
    }

    public static void ScrollToCenter(this ScrollView scroll, Placement target, bool bothAxis = false)
    {
        if (bothAxis)
            scroll.ScrollToCenterX(target);
        scroll.ScrollToCenter(scroll.BoundsOf(target).Center);
    }

    /// <param name="scroll">What moves, up or down.</param>
    /// <param name="point">As seen from the pivot of the viewport.</param>
    public static void ScrollToCenter(this ScrollView scroll, Vector2 point) => scroll.VerticalPosition = scroll.CenteredOn(Y, point);

    public static void ScrollToCenterX(this ScrollView scroll, Placement target) =>
        scroll.HorizontalPosition = scroll.CenteredOn(X, scroll.BoundsOf(target).Center);

    /// <summary>Leaves half of the target's width free before it, so that one sees that there is more.</summary>
    public static void ScrollToLeftX(this ScrollView scroll, Placement target)
    {
        var bounds = scroll.BoundsOf(target);
        scroll.HorizontalPosition = scroll.Shifted(X, bounds.Width - (bounds.Center.X - scroll.Viewport.Placement.Rect.XMin));
    }

    /// <summary>Glides up or down until the target is in the middle.</summary>
    public static Tween DoScrollToCenter(this ScrollView scroll, Placement target, float time) => Tween.Value(
        () => scroll.VerticalPosition,
        position => scroll.VerticalPosition = position,
        scroll.CenteredOn(Y, scroll.BoundsOf(target).Center),
        time);

    /// <param name="scroll">What moves.</param>
    /// <param name="point">As seen from the upper edge of the viewport: below it, y is negative.</param>
    public static void ScrollToTop(this ScrollView scroll, Vector2 point) => scroll.VerticalPosition = scroll.Shifted(Y, -point.Y);

    /// <summary>Puts the content as far up as the target reaches, and stops it there.</summary>
    public static void ScrollToTop(this ScrollView scroll, Placement target, float offsetTop = 0)
    {
        scroll.Content?.Placement.AnchoredPosition = new(0, target.Rect.Height - target.Rect.YMin + offsetTop);
        scroll.StopMovement();
    }

    private static Rect BoundsOf(this ScrollView scroll, Placement target)
    {
        // What was filled a moment ago has no place yet.
        scroll.World.Layout.RebuildNow(scroll.Object);
        return target.TransformBoundsTo(scroll.Viewport.Placement);
    }

    private static float CenteredOn(this ScrollView scroll, int axis, Vector2 point) =>
        scroll.Shifted(axis, scroll.Viewport.Placement.Rect.Center[axis] - point[axis]);

    private static float Shifted(this ScrollView scroll, int axis, float distance) =>
        Math.Clamp(scroll.Position[axis] - scroll.NormalizeScrollDistance(axis, distance), 0, 1);
}

/// <summary>For lists that go up and down.</summary>
public static class ScrollRectExtensions
{
    public static void ScrollToTop(this ScrollView scroll) => scroll.Position = Vector2.UnitY;

    public static void ScrollToBottom(this ScrollView scroll) => scroll.Position = Vector2.Zero;

    public static void ScrollToCenter(this ScrollView scroll, Placement target) => scroll.ScrollToCenter(target, bothAxis: false);
}
