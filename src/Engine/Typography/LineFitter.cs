using System.Numerics;

namespace Tovlin.Engine.Typography;

/// <summary>The space for a text, and what may be done to make the text fit.</summary>
internal readonly record struct TextRoom(
    Vector2 Size, TextAlign Align, bool Wraps, TextOverflow Overflow, int MaxLines, float SmallestFactor);

/// <summary>
/// A line without a position. Its visible characters run from <paramref name="Start"/> to <paramref name="End"/>; the next line begins at
/// <paramref name="Next"/>. <paramref name="IsTorn"/> means that it ends inside a word.
/// </summary>
internal record struct FittedLine(int Start, int End, int Next, bool IsTorn)
{
    /// <summary>Whether three dots follow the line, because text was left out.</summary>
    public bool HasDots { get; set; }
}

/// <summary>Breaks a shaped text into lines and finds the size at which it fits.</summary>
internal sealed class LineFitter(ShapedText shaped, TextStyle style, TextRoom room)
{
    /// <summary>The tolerance for rounding errors: a text must fit into exactly the space that it was measured to need.</summary>
    public const float Tolerance = 0.1f;

    private const float FactorStep = 0.05f;
    private const float SmallestForWholeWords = 0.6f;

    /// <summary>
    /// The shortest width of a sentence on lines of its own, as a share of the lines above. A shorter one would look lost there.
    /// </summary>
    private const float ShortestSentence = 0.4f;

    /// <summary>
    /// Finds the largest size at which the text fits, as a share of its full size. A single line is tried first, then several.
    /// </summary>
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

        // A word in small letters looks better than one that is broken.
        for (var factor = room.SmallestFactor; factor >= SmallestForWholeWords; factor -= FactorStep)
        {
            if (!Break(room.Size.X / factor).Exists(line => line.IsTorn))
                return factor;
        }

        return room.SmallestFactor;
    }

    /// <summary>Breaks the text into lines at a size and leaves out the lines that don't fit.</summary>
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
    /// Makes the lines about equally long without adding any. A centred paragraph with a single word on its last line looks like a mistake.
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

    /// <summary>Counts the lines that fit into a height, at least one.</summary>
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

    /// <param name="width">The width of the space.</param>
    /// <param name="isFinal">Whether the lines will be shown. They are then broken more carefully, but never into more lines.</param>
    private List<FittedLine> Break(float width, bool isFinal = false)
    {
        var lines = new List<FittedLine>();
        var text = shaped.Text;
        for (var start = 0; ;)
        {
            var end = text.IndexOf('\n', start);
            var paragraphEnd = end < 0 ? text.Length : end;
            var paragraph = BreakParagraph(start, paragraphEnd, width);
            lines.AddRange(isFinal ? ImproveBreaks(paragraph, start, paragraphEnd, width) : paragraph);
            if (end < 0)
                return lines;
            start = end + 1;
            lines[^1] = lines[^1] with { Next = start };
        }
    }

    private List<FittedLine> ImproveBreaks(List<FittedLine> lines, int start, int end, float width)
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

    /// <summary>Breaks the text so that a sentence ends with its line, if that takes no additional line. Returns null otherwise.</summary>
    private List<FittedLine>? BreakAfterSentence(int count, int start, int end, float width)
    {
        for (var place = end - 1; place > start; place--)
        {
            if (!LineBreaks.IsNewSentence(shaped.Text, place))
                continue;
            var (head, tail) = (BreakParagraph(start, place, width), BreakParagraph(place, end, width));
            if (head.Count + tail.Count > count || WidthOf(tail) < WidthOf(head) * ShortestSentence)
                continue;
            return [.. ImproveBreaks(head, start, place, width), .. ImproveBreaks(tail, place, end, width)];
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

    /// <summary>Breaks a word that is wider than the line at the end of the line.</summary>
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
