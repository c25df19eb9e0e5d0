using System.Numerics;

namespace Tovlin.Engine.Typography;

/// <summary>
/// A line with the characters from <paramref name="Start"/> to before <paramref name="End"/>, and its position. Its width doesn't include
/// trailing spaces.
/// </summary>
public readonly record struct TextLine(int Start, int End, float X, float Top, float Width, float Height, float Baseline);

/// <summary>
/// A text broken into lines and placed in its rectangle. Positions are relative to the upper left corner, with y going down. Character
/// indexes refer to the text with its tags.
/// </summary>
public sealed class TextLayout
{
    private readonly List<FittedLine> fitted;
    private readonly List<TextLine> lines = [];

    internal TextLayout(ShapedText shaped, TextStyle style, TextRoom room, Func<ShapedText> shapeDots)
    {
        Shaped = shaped;
        var fitter = new LineFitter(shaped, style, room);
        Factor = fitter.FindFactor();
        fitted = fitter.FindLines(Factor);
        if (fitted.Exists(line => line.HasDots))
            MakeRoomForDots(Dots = shapeDots(), room.Size.X / Factor + LineFitter.Tolerance);
        Place(style, room);
    }

    public IReadOnlyList<TextLine> Lines => lines;

    /// <summary>The width of the widest line and the height of all lines.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>The factor by which the text was reduced to fit; 1 is its full size.</summary>
    public float Factor { get; }

    /// <summary>Whether some of the text was left out for lack of space.</summary>
    public bool IsCut => Dots is not null || (fitted.Count > 0 && fitted[^1].Next < Shaped.Text.Length);

    /// <summary>Whether a word was too long for its line and continues on the next one.</summary>
    public bool IsTorn => fitted.Exists(line => line.IsTorn);

    internal ShapedText Shaped { get; }

    /// <summary>The three dots after lines that were cut; null if none were.</summary>
    internal ShapedText? Dots { get; }

    internal IReadOnlyList<FittedLine> Fitted => fitted;

    /// <summary>Returns the index of the line with the caret before a character.</summary>
    public int LineAt(int index)
    {
        var character = Shaped.FromSource(index);
        var line = fitted.Count - 1;
        while (line > 0 && fitted[line].Start > character)
            line--;
        return line;
    }

    /// <summary>Returns the upper end of the caret before a character.</summary>
    public Vector2 CaretAt(int index)
    {
        var line = LineAt(index);
        var character = Math.Clamp(Shaped.FromSource(index), fitted[line].Start, fitted[line].Next);
        return new(lines[line].X + Shaped.Width(fitted[line].Start, character) * Factor, lines[line].Top);
    }

    /// <summary>Returns the index of the character whose caret position is nearest to a point.</summary>
    public int IndexAt(Vector2 point)
    {
        var line = lines.FindIndex(l => point.Y < l.Top + l.Height);
        if (line < 0)
            line = lines.Count - 1;
        var (start, next) = (fitted[line].Start, fitted[line].Next);

        // The caret position after a line's last character belongs to the next line.
        var last = line < lines.Count - 1 && next > start ? next - 1 : next;
        var best = start;
        for (var i = start; i <= last; i++)
        {
            if (Shaped.Stops[i] && Distance(i) < Distance(best))
                best = i;
        }

        return Shaped.ToSource(best);

        float Distance(int character) => MathF.Abs(lines[line].X + Shaped.Width(start, character) * Factor - point.X);
    }

    /// <summary>
    /// Returns the end of a line. Trailing spaces belong to the line if a line break or the end of the text follows, but not if the line
    /// was broken at them.
    /// </summary>
    private int EndOf(FittedLine line)
    {
        if (line.HasDots)
            return line.End;
        if (line.Next > line.Start && Shaped.Text[line.Next - 1] == '\n')
            return line.Next - 1;
        return line.Next == Shaped.Text.Length ? line.Next : line.End;
    }

    private void MakeRoomForDots(ShapedText dots, float width)
    {
        for (var i = 0; i < fitted.Count; i++)
        {
            var line = fitted[i];
            if (!line.HasDots)
                continue;
            var end = line.End;
            while (end > line.Start && (!Shaped.Stops[end] || Shaped.Width(line.Start, end) + dots.Pens[^1] > width))
                end--;
            fitted[i] = line with { End = Shaped.TrimEnd(line.Start, end) };
        }
    }

    private void Place(TextStyle style, TextRoom room)
    {
        var boxes = new LineBox[fitted.Count];
        for (var i = 0; i < boxes.Length; i++)
            boxes[i] = LineBox.Of(Shaped, style, fitted, i);
        var height = boxes.Sum(box => box.Height) * Factor;
        var (column, row) = ((int)room.Align % 3, (int)room.Align / 3);
        var top = float.IsFinite(room.Size.Y) ? (room.Size.Y - height) * row / 2 : 0;
        var widest = 0f;
        for (var i = 0; i < boxes.Length; i++)
        {
            var line = fitted[i];
            var width = (Shaped.Width(line.Start, line.End) + (line.HasDots ? Dots!.Pens[^1] : 0)) * Factor;
            var x = float.IsFinite(room.Size.X) ? (room.Size.X - width) * column / 2 : 0;
            lines.Add(new(
                Shaped.ToSource(line.Start), Shaped.ToSource(EndOf(line)), x, top, width, boxes[i].Height * Factor, top
                    + boxes[i].Above * Factor));
            top += boxes[i].Height * Factor;
            widest = Math.Max(widest, width);
        }

        Size = new(widest, height);
    }
}
