using System.Numerics;

namespace Tovlin.Engine.Typography;

/// <summary>The room that a text has, and what it may do to fit in.</summary>
internal readonly record struct TextRoom(
    Vector2 Size, TextAlign Align, bool Wraps, TextOverflow Overflow, int MaxLines, float SmallestFactor);

/// <summary>
/// A line before it has a place: what can be seen runs from <paramref name="Start"/> to <paramref name="End"/>, the next line
/// begins at <paramref name="Next"/>.
/// </summary>
internal record struct FittedLine(int Start, int End, int Next, bool IsTorn)
{
    /// <summary>Three dots follow, since text was left out.</summary>
    public bool HasDots { get; set; }
}

/// <summary>Breaks a shaped text into lines and finds out how small it must be.</summary>
internal sealed class LineFitter(ShapedText shaped, TextStyle style, TextRoom room)
{
    /// <summary>A text that was measured and got exactly that room must fit, whatever the rounding did.</summary>
    public const float Tolerance = 0.1f;

    private const float FactorStep = 0.05f;
    private const float SmallestForWords = 0.6f;

    /// <summary>A shorter one, as a part of the lines above it, would look lost on a line of its own.</summary>
    private const float ShortestSentence = 0.4f;

    /// <summary>The largest size at which the text fits, as a part of its own: one line first, then broken lines.</summary>
    public float FindFactor()
    {
        if (room.SmallestFactor >= 1 || room.Size.X <= 0)
            return 1;
        var widest = Break(float.PositiveInfinity).Max(line => shaped.Width(line.Start, line.End));
        var unbroken = widest <= room.Size.X + Tolerance ? 1 : room.Size.X / widest;
        if (!room.Wraps || unbroken >= room.SmallestFactor && unbroken < 1)
            return Math.Max(unbroken, room.SmallestFactor);
        for (var factor = 1f; factor > room.SmallestFactor; factor -= FactorStep)
        {
            if (Fits(factor))
                return factor;
        }

        // A word that is torn apart looks worse than one in small letters.
        for (var factor = room.SmallestFactor; factor >= SmallestForWords; factor -= FactorStep)
        {
            if (!Break(room.Size.X / factor).Exists(line => line.IsTorn))
                return factor;
        }

        return room.SmallestFactor;
    }

    /// <summary>The lines at a size, without those for which there is no room.</summary>
    public List<FittedLine> FindLines(float factor)
    {
        var width = room.Size.X > 0 ? room.Size.X / factor : float.PositiveInfinity;
        var lines = Break(room.Wraps ? width : float.PositiveInfinity, isFinal: room.Wraps && float.IsFinite(width));
        var count = room.MaxLines > 0 ? Math.Min(room.MaxLines, lines.Count) : lines.Count;
        if (room.Overflow == TextOverflow.Ellipsis)
            count = Math.Min(count, CountWithin(lines, room.Size.Y / factor));
        if (count < lines.Count)
        {
            lines.RemoveRange(count, lines.Count - count);
            lines[^1] = lines[^1] with { HasDots = room.Overflow != TextOverflow.Clip };
        }

        if (room.Overflow != TextOverflow.Ellipsis)
            return lines;
        for (var i = 0; i < lines.Count; i++)
        {
            if (shaped.Width(lines[i].Start, lines[i].End) > width + Tolerance)
                lines[i] = lines[i] with { HasDots = true };
        }

        return lines;
    }

    private bool IsCentered => (int)room.Align % 3 == 1;

    /// <summary>
    /// The same number of lines, but about equally long: a centred paragraph with one word on its last line looks like a mistake.
    /// </summary>
    private List<FittedLine> Balance(List<FittedLine> lines, int start, int end, float width, bool keepsOpenings)
    {
        for (var (low, high) = (width / 2, width); high - low > width / 100;)
        {
            var middle = (low + high) / 2;
            var narrower = BreakParagraph(start, end, middle, keepsOpenings);
            if (narrower.Count > lines.Count || narrower.Exists(line => line.IsTorn))
                low = middle;
            else
                (high, lines) = (middle, narrower);
        }

        return lines;
    }

    private bool Fits(float factor)
    {
        var lines = Break(room.Size.X / factor);
        return !lines.Exists(line => line.IsTorn) && CountWithin(lines, room.Size.Y / factor) == lines.Count;
    }

    /// <summary>How many lines the height has room for, at least one.</summary>
    private int CountWithin(List<FittedLine> lines, float height)
    {
        var bottom = 0f;
        for (var i = 0; i < lines.Count; i++)
        {
            var box = LineBox.Of(shaped, style, lines, i);
            bottom += box.Height;
            if (bottom > height + Tolerance && i > 0)
                return i;
        }

        return lines.Count;
    }

    /// <param name="width">Of the room.</param>
    /// <param name="isFinal">The lines will be seen, so they are made good to look at. That never takes more of them.</param>
    private List<FittedLine> Break(float width, bool isFinal = false)
    {
        var lines = new List<FittedLine>();
        var text = shaped.Text;
        for (var start = 0; ;)
        {
            var end = text.IndexOf('\n', start);
            var paragraphEnd = end < 0 ? text.Length : end;
            var paragraph = BreakParagraph(start, paragraphEnd, width);
            lines.AddRange(isFinal ? Polish(paragraph, start, paragraphEnd, width) : paragraph);
            if (end < 0)
                return lines;
            start = end + 1;
            lines[^1] = lines[^1] with { Next = start };
        }
    }

    private List<FittedLine> Polish(List<FittedLine> lines, int start, int end, float width)
    {
        if (lines.Count < 2)
            return lines;
        if (BreakAfterSentence(lines.Count, start, end, width) is { } sentences)
            return sentences;
        var whole = BreakParagraph(start, end, width, keepsOpenings: true);
        var keepsOpenings = whole.Count == lines.Count;
        lines = keepsOpenings ? whole : lines;
        return IsCentered ? Balance(lines, start, end, width, keepsOpenings) : lines;
    }

    /// <summary>Where a sentence can end with its line, and that takes no more lines, it does.</summary>
    private List<FittedLine>? BreakAfterSentence(int count, int start, int end, float width)
    {
        for (var place = end - 1; place > start; place--)
        {
            if (!LineBreaks.IsNewSentence(shaped.Text, place))
                continue;
            var (head, tail) = (BreakParagraph(start, place, width), BreakParagraph(place, end, width));
            if (head.Count + tail.Count > count || WidthOf(tail) < WidthOf(head) * ShortestSentence)
                continue;
            return [.. Polish(head, start, place, width), .. Polish(tail, place, end, width)];
        }

        return null;
    }

    private float WidthOf(List<FittedLine> lines) => lines.Max(line => shaped.Width(line.Start, line.End));

    private List<FittedLine> BreakParagraph(int start, int end, float width, bool keepsOpenings = false)
    {
        var lines = new List<FittedLine>();
        do
        {
            var line = NextLine(start, end, width + Tolerance, keepsOpenings);
            lines.Add(line);
            start = line.Next;
        }
        while (start < end);

        return lines;
    }

    private FittedLine NextLine(int start, int end, float width, bool keepsOpenings)
    {
        var trimmed = shaped.TrimEnd(start, end);
        if (shaped.Width(start, trimmed) <= width)
            return new(start, trimmed, end, false);

        var best = 0;
        for (var i = start + 1; i < end; i++)
        {
            if (!LineBreaks.MayBreak(shaped.Text, i) || !shaped.Stops[i])
                continue;
            if (shaped.Width(start, shaped.TrimEnd(start, i)) > width)
                break;
            best = i;
        }

        if (keepsOpenings && LineBreaks.LostOpening(shaped.Text, best) is var opening && opening > start)
            best = opening;
        return best > 0 ? new(start, shaped.TrimEnd(start, best), best, false) : TearWord(start, end, width);
    }

    /// <summary>A word that is wider than the line is torn where the line ends.</summary>
    private FittedLine TearWord(int start, int end, float width)
    {
        var tear = start + 1;
        while (tear < end && !shaped.Stops[tear])
            tear++;
        for (var i = tear + 1; i < end && shaped.Width(start, i) <= width; i++)
        {
            if (shaped.Stops[i])
                tear = i;
        }

        return new(start, shaped.TrimEnd(start, tear), tear, true);
    }
}
