using System.Numerics;

namespace Tovlin.Ui.Widgets;

/// <summary>Scrolls a scroll view to something inside it, as far as the ends of the content allow.</summary>
public static class ScrollExtension
{
    private const int X = 0;
    private const int Y = 1;

    /// <summary>The bounding rectangle of the source in the coordinates of the target. Empty if the source is null.</summary>
    public static Rect TransformBoundsTo(this Placement? source, Placement target)
    {
        if (source is null)
            return default;
        var corners = source.WorldCorners().Select(corner => target.FromWorld(corner).AsVector2()).ToList();
        return Rect.FromCorners(corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
    }

    /// <summary>Converts a distance into a part of the scrollable length.</summary>
    /// <param name="scroll">The scroll view.</param>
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

    /// <param name="scroll">The scroll view, which scrolls vertically.</param>
    /// <param name="point">The point, relative to the viewport's pivot.</param>
    public static void ScrollToCenter(this ScrollView scroll, Vector2 point) => scroll.VerticalPosition = scroll.CenteredOn(Y, point);

    public static void ScrollToCenterX(this ScrollView scroll, Placement target) =>
        scroll.HorizontalPosition = scroll.CenteredOn(X, scroll.BoundsOf(target).Center);

    /// <summary>
    /// Scrolls sideways to the target and leaves half its width free before it, so that the player sees that there is more.
    /// </summary>
    public static void ScrollToLeftX(this ScrollView scroll, Placement target)
    {
        var bounds = scroll.BoundsOf(target);
        scroll.HorizontalPosition = scroll.Shifted(X, bounds.Width - (bounds.Center.X - scroll.Viewport.Placement.Rect.XMin));
    }

    /// <summary>Scrolls vertically, with an animation, until the target is in the middle.</summary>
    public static Tween DoScrollToCenter(this ScrollView scroll, Placement target, float time) => Tween.Value(
        () => scroll.VerticalPosition,
        position => scroll.VerticalPosition = position,
        scroll.CenteredOn(Y, scroll.BoundsOf(target).Center),
        time);

    /// <param name="scroll">The scroll view.</param>
    /// <param name="point">The point, relative to the viewport's upper edge. Below the edge, y is negative.</param>
    public static void ScrollToTop(this ScrollView scroll, Vector2 point) => scroll.VerticalPosition = scroll.Shifted(Y, -point.Y);

    /// <summary>Moves the content up by the target's height and the part of it below its pivot, and stops any movement.</summary>
    public static void ScrollToTop(this ScrollView scroll, Placement target, float offsetTop = 0)
    {
        scroll.Content?.Placement.AnchoredPosition = new(0, target.Rect.Height - target.Rect.YMin + offsetTop);
        scroll.StopMovement();
    }

    private static Rect BoundsOf(this ScrollView scroll, Placement target)
    {
        // Objects that were just filled have no position until the layout runs.
        scroll.World.Layout.RebuildNow(scroll.Object);
        return target.TransformBoundsTo(scroll.Viewport.Placement);
    }

    private static float CenteredOn(this ScrollView scroll, int axis, Vector2 point) =>
        scroll.Shifted(axis, scroll.Viewport.Placement.Rect.Center[axis] - point[axis]);

    private static float Shifted(this ScrollView scroll, int axis, float distance) =>
        Math.Clamp(scroll.Position[axis] - scroll.NormalizeScrollDistance(axis, distance), 0, 1);
}

/// <summary>Extensions for lists that scroll vertically.</summary>
public static class ScrollRectExtensions
{
    public static void ScrollToTop(this ScrollView scroll) => scroll.Position = Vector2.UnitY;

    public static void ScrollToBottom(this ScrollView scroll) => scroll.Position = Vector2.Zero;

    public static void ScrollToCenter(this ScrollView scroll, Placement target) => scroll.ScrollToCenter(target, bothAxis: false);
}
