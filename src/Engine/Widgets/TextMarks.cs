/*
 * Paints either the selection or the caret, using positions taken from the label's own layout.
 * TextFieldPage copies the range, caret and focus state in and then calls Changed on the object,
 * since the setters here request no redraw.
 */
using SkiaSharp;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Widgets;

/// <summary>Draws the caret and the selection of a text field, below its letters.</summary>
internal sealed class TextMarks : Graphic
{
    private static readonly SKColor SelectionColor = new(0x6C, 0xC3, 0xFF, 0x80);
    private static readonly SKColor CaretColor = new(0x2A, 0x84, 0xEC);

    public Label? Text { get; set; }

    public int Start { get; set; }

    public int End { get; set; }

    public int Caret { get; set; }

    public bool IsShown { get; set; }

    /// <summary>
    /// Flipped by the page's blinking and set again on each Show; it has no effect while a range is
    /// selected.
    /// </summary>
    public bool HasCaret { get; set; }

    protected internal override void Draw(in DrawContext context)
    {
        if (!IsShown || Text is not { } text)
            return;
        using var paint = new SKPaint { IsAntialias = true };
        if (End > Start)
            DrawSelection(context, text, paint);
        else if (HasCaret)
            DrawCaret(context, text, paint);
    }

    private void DrawSelection(in DrawContext context, Label text, SKPaint paint)
    {
        paint.Color = SelectionColor.WithAlpha((byte)(SelectionColor.Alpha * context.Alpha));
        foreach (var line in text.Layout.Lines)
        {
            if (line.End < Start || line.Start > End)
                continue;
            var left = Start <= line.Start ? line.X : XOf(text, Start);
            var right = End >= line.End ? line.X + line.Width : XOf(text, End);

            // A selected line break is shown by a slightly longer selection.
            if (End > line.End)
                right += 10;
            context.Canvas.DrawRoundRect(new(new(left - 2, line.Top, right + 2, line.Top + line.Height), 6), paint);
        }
    }

    private void DrawCaret(in DrawContext context, Label text, SKPaint paint)
    {
        paint.Color = CaretColor.WithAlpha((byte)(255 * context.Alpha));
        var line = text.Layout.Lines[text.Layout.LineAt(Caret)];
        // The bar is centred on the position, but at x = 0 it covers 0 to 4, because the window's
        // mask would hide anything further left. KeepInSight reserves the same width of 4.
        var x = Math.Max(0, XOf(text, Caret) - 2);
        context.Canvas.DrawRoundRect(new(new(x, line.Top + 2, x + 4, line.Top + line.Height - 2), 2), paint);
    }

    /// <summary>
    /// Subtracting XMin measures from the label's left edge, as line.X does.
    /// </summary>
    private static float XOf(Label text, int index) => text.CaretAt(index).X - text.Placement.Rect.XMin;
}
