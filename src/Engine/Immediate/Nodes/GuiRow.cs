/*
 * Breaks the controls of a row into lines, shares out the width of a line and centres its controls
 * vertically. HeightAt and Place both go through ArrangedIn, which ends a line by the least
 * widths, lets Share settle the final widths, and then asks for heights, because a height depends
 * on the width. The result is kept for one width, so the children must be complete before the
 * first measuring.
 */
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Immediate.Nodes;

/// <summary>
/// Controls side by side, centred vertically. Those that don't fit, even in their smallest width, continue in the next line.
/// </summary>
internal sealed class GuiRow(Gui gui) : GuiGroup(gui)
{
    private const float LineGap = 4;

    private (float Width, float Height, Rect[] Places)? arranged;

    public override Insets Margin =>
        Children.Count == 0 ? default : new(0, Children.Max(child => child.Margin.Top), 0, Children.Max(child => child.Margin.Bottom));

    public override float HeightAt(float width) => ArrangedIn(width).Height;

    public override void Place(Rect place)
    {
        base.Place(place);
        var places = ArrangedIn(place.Width).Places;
        for (var i = 0; i < places.Length; i++)
            Children[i].Place(places[i] with { X = place.X + places[i].X, Y = place.Y + places[i].Y });
    }

    /// <summary>
    /// The least width is that of the widest child, since the others can move to further lines. The
    /// wished width puts all of them on one line. An empty row gets 0 for both.
    /// </summary>
    protected override GuiWidths Measure() => new(
        Children.Select(child => child.Widths.Least).DefaultIfEmpty().Max(),
        Children.Select((child, i) => child.Widths.Wished + GapBefore(i)).Sum(),
        float.PositiveInfinity);

    /// <summary>Distributes the width of a line to its controls, as far as their limits allow.</summary>
    private static float[] Share(GuiWidths[] wishes, float room)
    {
        var widths = Array.ConvertAll(wishes, wish => wish.Wished);
        var spare = room - widths.Sum();
        if (spare < 0)
        {
            // With wishes of 100 and 80, least widths of 60 and a room of 150, 30 of the possible
            // 60 must go, so the part is 0.5 and the widths become 80 and 70.
            var part = Math.Min(1, -spare / Math.Max(1, wishes.Sum(wish => wish.Wished - wish.Least)));
            return Array.ConvertAll(wishes, wish => wish.Wished - (wish.Wished - wish.Least) * part);
        }

        // Controls that can take the least extra width go first. The others share what is left.
        var left = wishes.Length;
        foreach (var i in Enumerable.Range(0, wishes.Length).OrderBy(i => wishes[i].Most - wishes[i].Wished))
        {
            // With 100 to spare for two controls, one that can grow by 10 takes 10 of its share of
            // 50, and the remaining 90 are offered to the other.
            var more = Math.Min(spare / left--, wishes[i].Most - wishes[i].Wished);
            widths[i] += more;
            spare -= more;
        }

        return widths;
    }

    /// <summary>
    /// Facing margins overlap instead of adding up: 4 beside 6 gives a gap of 6.
    /// </summary>
    private float GapBefore(int i) => i == 0 ? 0 : Math.Max(0, Math.Max(Children[i - 1].Margin.Right, Children[i].Margin.Left));

    private (float Width, float Height, Rect[] Places) ArrangedIn(float width)
    {
        // Stack asks for the height and then places the row at the same width, so the second call
        // reuses the first result.
        if (arranged is { } known && known.Width == width)
            return known;
        var places = new Rect[Children.Count];
        var y = 0f;
        for (var start = 0; start < Children.Count;)
        {
            var end = EndOfLine(start, width);
            var top = start == 0 ? 0 : y + LineGap;
            y = top + ArrangeLine(start, end, width, top, places);
            start = end;
        }

        return (arranged = (width, y, places)).Value;
    }

    private int EndOfLine(int start, float width)
    {
        // The first control is taken even if it is too wide, otherwise the loop in ArrangedIn
        // would not advance.
        var end = start + 1;
        for (var used = Children[start].Widths.Least; end < Children.Count; end++)
        {
            used += GapBefore(end) + Children[end].Widths.Least;
            if (used > width)
                break;
        }

        return end;
    }

    private float ArrangeLine(int start, int end, float width, float top, Rect[] places)
    {
        var line = Children[start..end];
        var gaps = Enumerable.Range(start + 1, line.Count - 1).Sum(GapBefore);
        var widths = Share([.. line.Select(child => child.Widths.Within(width))], width - gaps);
        var heights = line.Select((child, i) => child.HeightAt(widths[i])).ToArray();
        var (x, height) = (0f, heights.Max());
        for (var i = 0; i < line.Count; i++)
        {
            x += i == 0 ? 0 : GapBefore(start + i);
            places[start + i] = new(x, top + MathF.Round((height - heights[i]) / 2), widths[i], heights[i]);
            x += widths[i];
        }

        return height;
    }
}
