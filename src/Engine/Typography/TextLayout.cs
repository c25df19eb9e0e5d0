using System.Numerics;

namespace Tovlin.Engine.Typography;

/// <summary>
/// One line: the characters from <paramref name="Start"/> to before <paramref name="End"/>, and its box. Spaces at the end have
/// no part in the width.
/// </summary>
public readonly record struct TextLine(int Start, int End, float X, float Top, float Width, float Height, float Baseline);

/// <summary>
/// A text broken into lines and placed in its room. (0, 0) is the upper left corner of the room, y goes down; characters are
/// counted in the text as it was given, tags included.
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

    /// <summary>Width of the widest line and height of all.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>How small the text was made to fit; 1 is its own size.</summary>
    public float Factor { get; }

    /// <summary>Some of the text found no room, and is left out.</summary>
    public bool IsCut => Dots is not null || (fitted.Count > 0 && fitted[^1].Next < Shaped.Text.Length);

    /// <summary>A word was too long for a line, and goes on in the next.</summary>
    public bool IsTorn => fitted.Exists(line => line.IsTorn);

    internal ShapedText Shaped { get; }

    /// <summary>The three dots behind lines that were cut; null when there are none.</summary>
    internal ShapedText? Dots { get; }

    internal IReadOnlyList<FittedLine> Fitted => fitted;

    /// <summary>The line in which the caret stands before a character.</summary>
    public int LineAt(int index)
    {
        var character = Shaped.FromSource(index);
        var line = fitted.Count - 1;
        while (line > 0 && fitted[line].Start > character)
            line--;
        return line;
    }

    /// <summary>The upper end of the caret before a character.</summary>
    public Vector2 CaretAt(int index)
    {
        var line = LineAt(index);
        var character = Math.Clamp(Shaped.FromSource(index), fitted[line].Start, fitted[line].Next);
        return new(lines[line].X + Shaped.Width(fitted[line].Start, character) * Factor, lines[line].Top);
    }

    /// <summary>The character before which the caret stands nearest to a point.</summary>
    public int IndexAt(Vector2 point)
    {
        var line = lines.FindIndex(l => point.Y < l.Top + l.Height);
        if (line < 0)
            line = lines.Count - 1;
        var (start, next) = (fitted[line].Start, fitted[line].Next);

        // The place behind a line's last character is where the next line begins.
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

    /// <summary>Spaces before a line break belong to the line, those at which it was broken don't.</summary>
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
