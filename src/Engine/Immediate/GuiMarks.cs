/*
 * Keeps two lists of marks: nodes add to one during Gui.Paint, while Draw reads the other. Every
 * mark stores the Clip and Scale in force when it is added, so both must be set before the calls
 * they apply to. Show swaps the lists and reports whether anything changed. Places stay in units
 * until Draw multiplies them by the pixel scale.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Immediate;

/// <summary>The appearance of a frame's controls, as a list of boxes, lines, texts and pictures that the renderer draws.</summary>
internal sealed class GuiMarks : IDisposable
{
    /// <summary>
    /// Shared by all marks, so Draw has to set the colour and stroke mode again for each one.
    /// </summary>
    private readonly SKPaint paint = new() { IsAntialias = true, StrokeCap = SKStrokeCap.Round };
    private List<Mark> marks = [];
    private List<Mark> shown = [];

    private enum Kind
    {
        Box,
        Frame,
        Line,
        Text,
        Picture,
    }

    /// <summary>Everything that is added from now on is limited to this area.</summary>
    public Rect Clip { get; set; }

    public float Scale { get; set; } = 1;

    public void Box(Rect place, Color color, float corner = 0) => Add(Kind.Box, place, color, corner);

    public void Frame(Rect place, Color color, float corner) => Add(Kind.Frame, place, color, corner);

    /// <summary>
    /// Doesn't go through Add, so even a transparent line or one outside the clip is stored and
    /// compared in Show.
    /// </summary>
    public void Line(Vector2 from, Vector2 to, Color color, float width) =>
        marks.Add(new(Kind.Line, Rect.FromCorners(from, to), Clip, Scale, color, width, null));

    /// <summary>
    /// The minimum of 1 gives an empty text some width in the overlap test.
    /// </summary>
    public void Text(GuiText text, Vector2 corner, Color color) =>
        Add(Kind.Text, new(corner.X, corner.Y, Math.Max(1, text.Width), text.Height), color, 0, text);

    public void Picture(Texture texture, Rect place, Color tint) => Add(Kind.Picture, place, tint, 0, texture);

    public void Picture(Sprite sprite, Rect place, Color tint) => Add(Kind.Picture, place, tint, 0, sprite);

    /// <summary>Shows the marks that were added, in place of the previous ones. Returns true if they differ.</summary>
    public bool Show()
    {
        // Compares in order and by value, but a GuiText only equals itself; unchanged texts match
        // because GuiTexts returns the same object again. The swap must also precede Texts.Sweep,
        // which may dispose texts that the previous list refers to.
        var differs = !CollectionsMarshal.AsSpan(marks).SequenceEqual(CollectionsMarshal.AsSpan(shown));
        (shown, marks) = (marks, shown);
        marks.Clear();
        return differs;
    }

    /// <param name="canvas">A canvas in pixels, counted from the upper left corner.</param>
    /// <param name="pixels">Pixels per unit.</param>
    public void Draw(SKCanvas canvas, Painter painter, float pixels)
    {
        foreach (var mark in shown)
        {
            var scale = pixels * mark.Scale;
            // ClipRect can only narrow the clip, so without Save and Restore each mark would be
            // cut by the clips of those before it.
            canvas.Save();
            canvas.ClipRect(Snap(mark.Clip, scale));
            Draw(canvas, painter, mark, scale);
            canvas.Restore();
        }
    }

    public void Dispose() => paint.Dispose();

    /// <summary>Rounds edges to whole pixels, so that they are sharp at every scale.</summary>
    private static SKRect Snap(Rect place, float scale)
    {
        // With a scale of 0.4, edges at 10 and 11 both round to 4; the right edge then becomes 5,
        // so thin marks such as the caret don't vanish.
        var (left, top) = (MathF.Round(place.X * scale), MathF.Round(place.Y * scale));
        return new(left, top, Math.Max(left + 1, MathF.Round(place.XMax * scale)), Math.Max(top + 1, MathF.Round(place.YMax * scale)));
    }

    private void Add(Kind kind, Rect place, Color color, float size, object? source = null)
    {
        // Marks dropped here can't make Show report a difference.
        if (color.A > 0 && place.Overlaps(Clip))
            marks.Add(new(kind, place, Clip, Scale, color, size, source));
    }

    private void Draw(SKCanvas canvas, Painter painter, Mark mark, float scale)
    {
        var (place, size) = (Snap(mark.Place, scale), mark.Size * scale);
        paint.ColorF = mark.Color.ToSkia();
        paint.IsStroke = mark.Kind != Kind.Box;
        switch (mark.Kind)
        {
            case Kind.Box:
                canvas.DrawRoundRect(place, size, size, paint);
                break;
            case Kind.Frame:
                paint.StrokeWidth = Math.Max(1, MathF.Round(scale));
                // Moves the outline inwards by half its width to keep it inside the place: at a
                // scale of 1.5 it is 2 pixels wide and inset by 1.
                canvas.DrawRoundRect(SKRect.Inflate(place, -paint.StrokeWidth / 2, -paint.StrokeWidth / 2), size, size, paint);
                break;
            case Kind.Line:
                paint.StrokeWidth = size;
                canvas.DrawLine(mark.Place.X * scale, mark.Place.Y * scale, mark.Place.XMax * scale, mark.Place.YMax * scale, paint);
                break;
            case Kind.Text when mark.Source is GuiText text:
                // From here the canvas itself is scaled, so the painter gets the size in units,
                // not in pixels.
                canvas.Translate(place.Left, place.Top);
                canvas.Scale(scale);
                text.Painter.Draw(new(canvas, mark.Place.Size, 1, scale) { Painter = painter }, mark.Color, text.Style);
                break;
            case Kind.Picture:
                (painter.GraphicMatrix, painter.IsAtRest) = (canvas.TotalMatrix, true);
                painter.Draw(canvas, mark.Source as Sprite ?? new((Texture)mark.Source!), place, new(mark.Color));
                break;
        }
    }

    /// <summary>
    /// Size is the corner radius of a box or frame and the thickness of a line, in units; texts and
    /// pictures leave it 0.
    /// </summary>
    private readonly record struct Mark(Kind Kind, Rect Place, Rect Clip, float Scale, Color Color, float Size, object? Source);
}
