namespace Tovlin.Ui.Widgets;

/// <summary>Brings something inside a scroll view into sight.</summary>
public static class ScrollExtension
{
    /// <summary>Puts the target into the middle from left to right, as near as the ends allow.</summary>
    public static void ScrollToCenterX(this ScrollView scroll, Placement target)
    {
        var world = target.Object.World;
        world.Layout.RebuildNow(scroll.Object);
        var hidden = (scroll.Content?.Placement.Width ?? 0) - scroll.Viewport.Placement.Width;
        if (hidden <= 0)
            return;
        var shift = target.CanvasBounds().Center.X - scroll.Viewport.Placement.CanvasBounds().Center.X;
        scroll.HorizontalPosition = Math.Clamp(scroll.HorizontalPosition + shift / hidden, 0, 1);
    }
}
