/*
 * Measures a column at its full height, shows the part that begins at Offset, and turns wheel and
 * bar movements into new offsets. HeightAt must run before Place at the same width: it stores the
 * contentHeight from which Farthest and the thumb are derived. It also places the children at the
 * origin as a trial, and they stay there until Place moves them.
 */
using System.Numerics;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Immediate.Nodes;

/// <summary>
/// A column that is scrolled by the wheel or by its bar. Space for the bar is always kept free, so that nothing moves when the bar appears.
/// </summary>
internal sealed class GuiScroll(Gui gui, GuiLimit limit) : GuiGroup(gui)
{
    public const float Lane = 10;

    private const float ShortestThumb = 28;

    private float contentHeight;

    public float Offset { get; set; }

    private float Farthest => Math.Max(0, contentHeight - Rect.Height);

    private Rect Thumb
    {
        // Needs Farthest above 0, because it is the divisor. A height of 200 with content of 800
        // gives a thumb of 50, and at an offset of 300 out of 600 it lies 75 below the top.
        get
        {
            var height = Math.Min(Rect.Height, Math.Max(ShortestThumb, Rect.Height * Rect.Height / contentHeight));
            return new(Rect.XMax - Lane, Rect.Y + (Rect.Height - height) * Offset / Farthest, Lane, height);
        }
    }

    public override float HeightAt(float width) => Math.Min(limit.Height, contentHeight = StackAt(default, width));

    public override void Place(Rect place)
    {
        base.Place(place);
        // The content may have become shorter since the offset was set.
        Offset = Math.Clamp(Offset, 0, Farthest);
        // The children move by whole units, while Offset keeps its fraction.
        StackAt(place.Min - new Vector2(0, MathF.Round(Offset)), place.Width);
    }

    public override void Paint(GuiMarks marks)
    {
        var outer = marks.Clip;
        marks.Clip = outer.Common(Rect);
        base.Paint(marks);
        marks.Clip = outer;
        if (Farthest > 0)
            marks.Box(Inside(Thumb, new(4, 2, 1, 2)), IsPressed ? GuiSkin.Accent : GuiSkin.Edge, 2.5f);
    }

    public override bool TakesPress(Vector2 point) => Farthest > 0 && point.X >= Rect.XMax - Lane;

    /// <summary>
    /// For a press beside the thumb, half its size is used, so that Drag brings the middle of the
    /// thumb to the pointer.
    /// </summary>
    public override Vector2 Grab(Vector2 point) => Thumb.Contains(point) ? point - Thumb.Min : Thumb.Size / 2;

    public override object? Drag(Vector2 point, Vector2 grab) =>
        Farthest > 0 ? Math.Clamp((point.Y - grab.Y - Rect.Y) / Math.Max(1, Rect.Height - Thumb.Height), 0, 1) * Farthest : null;

    public override bool Scroll(float distance)
    {
        Gui.Deliver(this, Math.Clamp(Offset + distance, 0, Farthest));
        return Farthest > 0;
    }

    /// <summary>The offset at which the place can be seen; null if it can be seen already.</summary>
    public float? OffsetShowing(Rect place) =>
        place.Y >= Rect.Y && place.YMax <= Rect.YMax ? null : Math.Clamp(Offset + place.Center.Y - Rect.Center.Y, 0, Farthest);

    protected override GuiWidths Measure() => new GuiWidths(Lane, limit.Width, limit.Width);

    private float StackAt(Vector2 corner, float width) => Stack(new(corner.X, corner.Y, width - Lane, float.PositiveInfinity));
}
