/*
 * Compares two ways to draw the overlapping parts of a figure: FigureSheet.Draw, which combines
 * them into one image, and Skia drawing them one by one into a layer. Paint runs either way on a
 * fresh white surface and returns its bytes. The test first compares both pictures within a
 * tolerance, then checks that a clipped repaint matches the full one exactly.
 */
using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Figures;

namespace Tovlin.Engine.Tests.Figures;

public sealed class FigureSheetTests : IDisposable
{
    private static readonly SKRectI Whole = new(0, 0, 200, 200);

    private readonly Painter painter = new() { IsAtRest = true };
    private readonly FigurePart[] parts;

    public FigureSheetTests()
    {
        var outfit = Path.Combine(new WorldOptions().AssetsFolder, "figures", "hero", "casual");
        var picture = new FigurePicture(Path.Combine(outfit, "torso"), "", new(60, 40));
        // Both parts share one picture. The second is scaled, then turned, then moved, and has a
        // translucent colour, so that blending and order show in the result.
        parts =
        [
            new(picture, Matrix3x2.CreateRotation(0.4f), Vector4.One),
            new(picture, Matrix3x2.CreateScale(0.6f, 1.1f) * Matrix3x2.CreateRotation(-2) * Matrix3x2.CreateTranslation(30, 20),
                new(1, 0.5f, 0.2f, 0.7f)),
        ];
    }

    public void Dispose() => painter.Dispose();

    /// <summary>
    /// The cases include a mirrored figure (-0.8), one squashed to almost no width (1e-12) and one
    /// enlarged near the corner of the surface.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0.5f, 0, 100, 100)]
    [InlineData(1.3f, 0.7f, 75, 90, 110)]
    [InlineData(-0.8f, 0.8f, 190, 0, 150)]
    [InlineData(0.25f, 0.25f, 30, 100, 100)]
    [InlineData(1e-12f, 1, 30, 100, 100)]
    [InlineData(3, 3, 10, 190, 190)]
    public void The_combined_image_looks_like_parts_drawn_one_by_one(float wide, float tall, float degrees, float x, float y)
    {
        var place = SKMatrix.CreateTranslation(x, y)
            .PreConcat(SKMatrix.CreateRotationDegrees(degrees)).PreConcat(SKMatrix.CreateScale(wide, tall));
        using var tint = new SKPaint { ColorF = new(1, 1, 1, 0.6f) };
        var expected = Paint(place, Whole, context =>
        {
            // The layer fades the finished picture as a whole. With the tint on each part, the
            // lower one would shine through where they overlap.
            context.Canvas.SaveLayer(tint);
            foreach (var part in parts)
                part.Draw(context);
            context.Canvas.Restore();
        });
        var whole = Paint(place, Whole, PutTogether);
        foreach (var (own, skia) in whole.Zip(expected))
            Assert.InRange(own - skia, -16, 16);

        // Drawing only a changed area gives the same pixels there as drawing the whole picture.
        var hole = SKRectI.Create(37, 41, 126, 87);
        var patch = Paint(place, hole, PutTogether);
        for (var row = hole.Top; row < hole.Bottom; row++)
            Assert.Equal(Row(whole, row), Row(patch, row));

        void PutTogether(DrawContext context) => FigureSheet.Draw(context, parts, SKRect.Union(parts[0].Area, parts[1].Area), tint);
        // A pixel has 4 bytes. Row 41 of the hole starts at 4 * (41 * 200 + 37) = 32948 and is 4 *
        // 126 = 504 bytes long.
        ReadOnlySpan<byte> Row(byte[] pixels, int row) => pixels.AsSpan(4 * (row * Whole.Width + hole.Left), 4 * hole.Width);
    }

    private byte[] Paint(SKMatrix place, SKRectI area, Action<DrawContext> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Whole.Width, Whole.Height));
        surface.Canvas.Clear(SKColors.White);
        // Clips before the matrix is set, so the area counts in pixels of the surface and isn't
        // turned or scaled with the figure.
        surface.Canvas.ClipRect(area);
        surface.Canvas.SetMatrix(place);
        painter.Rasters.Begin(null);
        draw(new(surface.Canvas, Vector2.One, 1, 1) { Painter = painter });
        using var map = surface.PeekPixels();
        // The span points into the surface's memory, so the bytes are copied before the surface is
        // disposed.
        return map.GetPixelSpan().ToArray();
    }
}
