using System.Buffers;
using System.Numerics;
using System.Runtime.Intrinsics;
using SkiaSharp;
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Figures;

/// <summary>
/// Combines the rotated parts of a figure into one image in main memory. Without graphics hardware Skia takes several times as long for
/// this, which would be most of the work of a resting game.
/// </summary>
internal static unsafe class FigureSheet
{
    /// <summary>
    /// Positions in a part's picture are whole numbers of this fraction. Thus each pixel is the same, whichever area is drawn.
    /// </summary>
    private const int One = 1 << 16;

    /// <summary>
    /// A limit for the distance between neighbouring pixels in a part's picture. Only a part that is scaled to almost nothing exceeds it.
    /// </summary>
    private const float LongestStep = 1L << 40;

    /// <param name="context">Its canvas must already be transformed to the figure.</param>
    /// <param name="parts">The parts from back to front.</param>
    /// <param name="reach">The area that the parts cover.</param>
    /// <param name="tint">Tint and opacity for the whole figure; null for none.</param>
    public static void Draw(in DrawContext context, ReadOnlySpan<FigurePart> parts, SKRect reach, SKPaint? tint)
    {
        var (canvas, place) = (context.Canvas, context.Canvas.TotalMatrix);
        var area = SKRectI.Intersect(SKRectI.Ceiling(place.MapRect(reach), outwards: true), canvas.DeviceClipBounds);
        var count = area.Width * area.Height;
        if (count <= 0)
            return;

        var pixels = ArrayPool<uint>.Shared.Rent(count);
        Array.Clear(pixels, 0, count);
        fixed (uint* sheet = pixels)
        {
            foreach (var part in parts)
            {
                if (part.FindPixels(place, context.Painter) is not var (image, toScreen))
                    continue;
                using var map = image.PeekPixels();
                DrawPart(map, toScreen, FactorsOf(part.Color), sheet, area);
            }

            using var whole = SKImage.FromPixels(new SKImageInfo(area.Width, area.Height), (nint)sheet, area.Width * sizeof(uint));
            canvas.ResetMatrix();
            canvas.DrawImage(whole, area.Left, area.Top, SKSamplingOptions.Default, tint);
            canvas.SetMatrix(place);
        }

        ArrayPool<uint>.Shared.Return(pixels);
    }

    /// <summary>The factors for the bytes of a pixel, in 256ths.</summary>
    private static Vector128<ushort> FactorsOf(Vector4 color)
    {
        var (red, green, blue) = (color.X * color.W, color.Y * color.W, color.Z * color.W);
        var bytes = SKImageInfo.PlatformColorType == SKColorType.Bgra8888
            ? Vector128.Create(blue, green, red, color.W)
            : Vector128.Create(red, green, blue, color.W);
        var factors = Vector128.ConvertToInt32(bytes * 256);
        return Vector128.Narrow(factors, factors).AsUInt16();
    }

    /// <param name="picture">The picture of the part. Its outermost pixels must be transparent.</param>
    /// <param name="toScreen">Converts from pixels of the picture to pixels of the canvas.</param>
    /// <param name="sheet">The first pixel of the area.</param>
    private static void DrawPart(SKPixmap picture, SKMatrix toScreen, Vector128<ushort> factors, uint* sheet, SKRectI area)
    {
        if (!toScreen.TryInvert(out var toTexels))
            return;
        var (width, height, stride) = (picture.Width, picture.Height, picture.RowBytes / sizeof(uint));
        var texels = (uint*)picture.GetPixels();
        var covered = SKRectI.Intersect(SKRectI.Ceiling(toScreen.MapRect(new(0, 0, width, height)), outwards: true), area);

        // The position of the canvas's corner in the picture, and the steps for one pixel to the right and one down.
        var corner = toTexels.MapPoint(0.5f, 0.5f);
        var (x, y) = (ToFixed(corner.X - 0.5f), ToFixed(corner.Y - 0.5f));
        var (xAcross, yAcross) = (ToFixed(toTexels.ScaleX), ToFixed(toTexels.SkewY));
        var (xDown, yDown) = (ToFixed(toTexels.SkewX), ToFixed(toTexels.ScaleY));
        for (var row = covered.Top; row < covered.Bottom; row++)
        {
            var (xRow, yRow, left, right) = (x + xDown * row, y + yDown * row, covered.Left, covered.Right);
            Narrow(ref left, ref right, xRow, xAcross, (width - 1L) * One);
            Narrow(ref left, ref right, yRow, yAcross, (height - 1L) * One);
            if (left >= right)
                continue;
            var (first, step) = (((int)(xRow + xAcross * left), (int)(yRow + yAcross * left)), ((int)xAcross, (int)yAcross));
            DrawRow(texels, stride, first, step, factors, sheet + (row - area.Top) * area.Width + left - area.Left, right - left);
        }
    }

    private static long ToFixed(float texels) => (long)Math.Clamp(MathF.Round(texels * One), -LongestStep, LongestStep);

    /// <summary>Limits a row to the pixels whose position lies from 0 up to, but not including, <paramref name="end"/>.</summary>
    private static void Narrow(ref int left, ref int right, long start, long step, long end)
    {
        if (step != 0)
        {
            // The limits are rounded outwards; the loops below remove the surplus pixels.
            var (a, b) = ((double)-start / step, (double)(end - start) / step);
            left = (int)Math.Max(left, Math.Min(a, b));
            right = (int)Math.Min(right, Math.Max(a, b) + 2);
        }

        while (left < right && (ulong)(start + step * left) >= (ulong)end)
            left++;
        while (left < right && (ulong)(start + step * (right - 1)) >= (ulong)end)
            right--;
    }

    private static void DrawRow(
        uint* texels, int stride, (int X, int Y) place, (int X, int Y) step, Vector128<ushort> factors, uint* to, int count)
    {
        for (var end = to + count; to < end; to++)
        {
            // Reads two neighbouring texels at once, and the two below them.
            var texel = texels + (place.Y >> 16) * stride + (place.X >> 16);
            var (above, below) = (*(ulong*)texel, *(ulong*)(texel + stride));
            if ((above | below) != 0)
            {
                var both = Between(Widen(above), Widen(below), place.Y);
                var color = Between(both, Vector128.Shuffle(both.AsInt64(), Vector128.Create(1L, 0)).AsInt16(), place.X).AsUInt16();
                color = (color * factors) >> 8;
                color += (Widen(*to).AsUInt16() * (ushort)(256 - color[3])) >> 8;
                *to = Vector128.Narrow(color, color).AsUInt32().ToScalar();
            }

            place = (place.X + step.X, place.Y + step.Y);
        }
    }

    private static Vector128<short> Widen(ulong bytes) => Vector128.WidenLower(Vector128.CreateScalarUnsafe(bytes).AsByte()).AsInt16();

    /// <summary>Mixes two colours by the fraction of the position, in 128ths. Finer steps would exceed 16 bits.</summary>
    private static Vector128<short> Between(Vector128<short> from, Vector128<short> to, int place) =>
        from + (((to - from) * (short)((place >> 9) & 127)) >> 7);
}
