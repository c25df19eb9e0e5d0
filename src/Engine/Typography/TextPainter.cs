/*
 * Turns a finished text layout into Skia text blobs once, so that it can be painted repeatedly
 * without collecting glyphs again. The constructor passes the characters of each line, and the
 * dots of a cut line, to Collect, which puts pictures aside and sends other runs to AddGlyphs;
 * there the glyphs are scaled, positioned and added to the builder for their Ink. Draw then paints
 * outlines, letters and pictures in that order. Positions are fixed at construction, so a changed
 * layout needs a new painter, while colour, transparency and outline may differ at each Draw.
 */
using SkiaSharp;
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Typography;

/// <summary>Draws a text layout. The glyphs are collected once, into one piece for each colour.</summary>
internal sealed class TextPainter : IDisposable
{
    /// <summary>
    /// Negative because y goes down: a point 10 above the baseline moves 2 to the right.
    /// </summary>
    private const float Slant = -0.2f;

    private readonly List<(Ink Ink, SKTextBlob Glyphs)> pieces = [];
    /// <summary>
    /// Places are already scaled by the layout's factor. Dispose leaves the sprites alone.
    /// </summary>
    private readonly List<(Sprite Sprite, SKRect Place, float Alpha)> pictures = [];
    /// <summary>
    /// Shared by all drawing steps, each of which leaves its own values behind, so colour, style
    /// and stroke width must be set before every use.
    /// </summary>
    private readonly SKPaint paint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
    private readonly TextLayout layout;

    public TextPainter(TextLayout layout)
    {
        this.layout = layout;
        var builders = new List<(Ink Ink, SKTextBlobBuilder Builder)>();
        for (var i = 0; i < layout.Lines.Count; i++)
        {
            // Both describe the same line, but the indexes in Lines count the tags, while those in
            // Fitted refer to the shaped characters, which Collect needs.
            var (line, fitted) = (layout.Lines[i], layout.Fitted[i]);
            Collect(builders, layout.Shaped, fitted.Start, fitted.End, line.X, line.Baseline);
            if (fitted.HasDots)
            {
                var end = line.X + layout.Shaped.Width(fitted.Start, fitted.End) * layout.Factor;
                Collect(builders, layout.Dots!, 0, layout.Dots!.Text.Length, end, line.Baseline);
            }
        }

        foreach (var (ink, builder) in builders)
        {
            if (builder.Build() is { } glyphs)
                pieces.Add((ink, glyphs));
            builder.Dispose();
        }
    }

    /// <summary>The look that is common to all glyphs of a piece.</summary>
    private readonly record struct Ink(Color? Color, float Alpha, float Thickness);

    public void Draw(in DrawContext context, Color color, TextStyle style)
    {
        var alpha = context.Alpha * color.A;
        var hasOutline = style.OutlineWidth > 0 && style.OutlineColor.A > 0;

        // While a text is partly transparent, its outline must not show through the letters.
        var isLayer = hasOutline && alpha < 1;
        // Inside the layer everything is drawn with an alpha of 1, so that letters cover their
        // outline; Restore then fades the result as a whole. The paint's alpha is the one that
        // SaveLayer keeps for this.
        if (isLayer)
        {
            paint.Color = SKColors.White.WithAlpha(ToByte(alpha));
            context.Canvas.SaveLayer(Bounds(style.OutlineWidth), paint);
            alpha = 1;
        }

        if (hasOutline)
            DrawOutline(context.Canvas, style, alpha);
        foreach (var (ink, glyphs) in pieces)
        {
            // The label's own alpha is already part of the alpha above and would count twice if it
            // stayed in the colour. A tag's colour keeps its alpha, which is multiplied in below.
            var own = ink.Color ?? color with { A = 1 };
            paint.Style = ink.Thickness > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
            paint.StrokeWidth = ink.Thickness;
            DrawGlyphs(context.Canvas, glyphs, own, own.A * ink.Alpha * alpha);
        }

        // The context's alpha is replaced, not multiplied, because the local value already
        // contains it, or is 1 inside a layer.
        foreach (var (sprite, place, pictureAlpha) in pictures)
            (context with { Alpha = alpha }).Draw(sprite, place, Color.White.WithAlpha(pictureAlpha));
        if (isLayer)
            context.Canvas.Restore();
    }

    public void Dispose()
    {
        foreach (var (_, glyphs) in pieces)
            glyphs.Dispose();
        paint.Dispose();
    }

    /// <summary>Returns the area of everything that is drawn, tall accents and slanted letters included.</summary>
    private SKRect Bounds(float outline)
    {
        var lines = layout.Lines;
        // Half the height of the tallest line is added on all sides, since glyphs can reach beyond
        // their line's box. For an outline of 2 and a line height of 40, the margin is 22.
        var margin = outline + lines.Max(line => line.Height) / 2;
        var bounds =
            new SKRect(lines.Min(line => line.X), lines[0].Top, lines.Max(line => line.X + line.Width), lines[^1].Top + lines[^1].Height);
        return SKRect.Inflate(bounds, margin, margin);
    }

    private static byte ToByte(float channel) => (byte)MathF.Round(Math.Clamp(channel, 0, 1) * 255);

    private void DrawOutline(SKCanvas canvas, TextStyle style, float alpha)
    {
        paint.Style = SKPaintStyle.Stroke;
        foreach (var (ink, glyphs) in pieces)
        {
            // A thickened letter is itself stroked with Thickness, so the outline grows by the
            // same amount; otherwise it would look thinner around such letters.
            paint.StrokeWidth = style.OutlineWidth * layout.Factor + ink.Thickness;
            DrawGlyphs(canvas, glyphs, style.OutlineColor, style.OutlineColor.A * ink.Alpha * alpha);
        }
    }

    private void DrawGlyphs(SKCanvas canvas, SKTextBlob glyphs, Color color, float alpha)
    {
        if (alpha <= 0)
            return;
        paint.Color = new(ToByte(color.R), ToByte(color.G), ToByte(color.B), ToByte(alpha));
        canvas.DrawText(glyphs, 0, 0, paint);
    }

    private void Collect(
        List<(Ink Ink, SKTextBlobBuilder Builder)> builders, ShapedText shaped, int start, int end, float x, float baseline)
    {
        foreach (var run in shaped.Runs)
        {
            // Both ranges exclude their end, so a run that only touches the line is skipped. A run
            // that continues on the next line is collected once for each line, with different
            // glyphs.
            if (run.Start >= end || run.End <= start)
                continue;
            if (run.Picture is { } picture)
                pictures.Add(
                    (picture, PictureBox(picture, run, x + shaped.Width(start, run.Start) * layout.Factor, baseline), run.Look.Alpha));
            else
                AddGlyphs(builders, shaped, run, start, end, x, baseline);
        }
    }

    private SKRect PictureBox(Sprite picture, ShapedRun run, float x, float baseline)
    {
        var size = run.Size * layout.Factor;
        // The picture is centred on the middle of the capitals, not on the line. Its width follows
        // from its proportions and must match the room that TextShaper.PlacePicture reserves.
        var middle = baseline - size * LineBox.CapitalHeight / 2;
        var height = size * TextShaper.PictureHeight;
        return SKRect.Create(x, middle - height / 2, height * picture.Size.X / picture.Size.Y, height);
    }

    private void AddGlyphs(
        List<(Ink Ink, SKTextBlobBuilder Builder)> builders, ShapedText shaped, ShapedRun run, int start, int end, float x, float baseline)
    {
        var (first, last) = (run.FirstGlyph, run.EndGlyph);
        // Characters holds the index of the character that each glyph belongs to, in ascending
        // order within a run, so trimming both ends leaves just this line's glyphs.
        while (first < last && shaped.Characters[first] < start)
            first++;
        while (last > first && shaped.Characters[last - 1] >= end)
            last--;
        if (first == last)
            return;

        var glyphs = new ushort[last - first];
        var places = new SKPoint[last - first];
        for (var i = 0; i < glyphs.Length; i++)
        {
            var place = shaped.Places[first + i];
            glyphs[i] = shaped.Glyphs[first + i];
            // Places count from the start of the whole text, so the pen at the line's start is
            // subtracted before scaling. With x = 10, a pen of 120, a place of 150 and a factor of
            // 0.5, the glyph lands at 25.
            places[i] = new(x + (place.X - shaped.Pens[start]) * layout.Factor, baseline + place.Y * layout.Factor);
        }

        // Face is null only for pictures, which don't get here. Hinting is off and metrics are
        // linear so that glyphs keep the fractional positions from shaping at any factor.
        using var font = new SKFont(run.Face!.Typeface, run.Size * layout.Factor)
        {
            Subpixel = true,
            LinearMetrics = true,
            Hinting = SKFontHinting.None,
            Edging = SKFontEdging.Antialias,
            SkewX = run.Look.IsItalic ? Slant : 0,
        };
        BuilderFor(builders, new(run.Look.Color, run.Look.Alpha, run.Thickness * layout.Factor)).AddPositionedRun(glyphs, font, places);
    }

    private static SKTextBlobBuilder BuilderFor(List<(Ink Ink, SKTextBlobBuilder Builder)> builders, Ink ink)
    {
        foreach (var known in builders)
        {
            if (known.Ink == ink)
                return known.Builder;
        }

        // New inks go to the end, so pieces are painted in the order in which their inks first
        // appear.
        builders.Add((ink, new()));
        return builders[^1].Builder;
    }
}
