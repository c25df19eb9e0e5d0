using System.Buffers;
using System.Numerics;
using System.Runtime.Intrinsics;
using SkiaSharp;
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Figures;

/// <summary>
/// Puts the turned parts of a figure together in memory. Without graphics hardware Skia takes several times as long for it, and
/// that would be most of what a resting game costs.
/// </summary>
internal static unsafe class FigureSheet
{
    /// <summary>Places in a part's picture are whole numbers of this fraction, so that each pixel comes out the same in any area.</summary>
    private const int One = 1 << 16;

    /// <summary>Farther apart two neighbouring pixels are only in a part that is squeezed to nothing.</summary>
    private const float Farthest = 1L << 40;

    /// <param name="context">Its canvas has been brought to the figure.</param>
    /// <param name="parts">From back to front.</param>
    /// <param name="reach">What they cover.</param>
    /// <param name="tint">For the figure as a whole.</param>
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
                Put(map, toScreen, FactorsOf(part.Color), sheet, area);
            }

            using var whole = SKImage.FromPixels(new SKImageInfo(area.Width, area.Height), (nint)sheet, area.Width * sizeof(uint));
            canvas.ResetMatrix();
            canvas.DrawImage(whole, area.Left, area.Top, SKSamplingOptions.Default, tint);
            canvas.SetMatrix(place);
        }

        ArrayPool<uint>.Shared.Return(pixels);
    }

    /// <summary>What the bytes of a pixel are multiplied with, in 256ths.</summary>
    private static Vector128<ushort> FactorsOf(Vector4 color)
    {
        var (red, green, blue) = (color.X * color.W, color.Y * color.W, color.Z * color.W);
        var bytes = SKImageInfo.PlatformColorType == SKColorType.Bgra8888
            ? Vector128.Create(blue, green, red, color.W)
            : Vector128.Create(red, green, blue, color.W);
        var factors = Vector128.ConvertToInt32(bytes * 256);
        return Vector128.Narrow(factors, factors).AsUInt16();
    }

    /// <param name="picture">With nothing in its outermost texels.</param>
    /// <param name="toScreen">From its texels to the pixels of the canvas.</param>
    /// <param name="sheet">The first pixel of the area.</param>
    private static void Put(SKPixmap picture, SKMatrix toScreen, Vector128<ushort> factors, uint* sheet, SKRectI area)
    {
        if (!toScreen.TryInvert(out var toTexels))
            return;
        var (width, height, stride) = (picture.Width, picture.Height, picture.RowBytes / sizeof(uint));
        var texels = (uint*)picture.GetPixels();
        var covered = SKRectI.Intersect(SKRectI.Ceiling(toScreen.MapRect(new(0, 0, width, height)), outwards: true), area);

        // Where the canvas begins, and what a pixel to the right and one down are away.
        var corner = toTexels.MapPoint(0.5f, 0.5f);
        var (x, y) = (Place(corner.X - 0.5f), Place(corner.Y - 0.5f));
        var (xAcross, yAcross) = (Place(toTexels.ScaleX), Place(toTexels.SkewY));
        var (xDown, yDown) = (Place(toTexels.SkewX), Place(toTexels.ScaleY));
        for (var row = covered.Top; row < covered.Bottom; row++)
        {
            var (xRow, yRow, left, right) = (x + xDown * row, y + yDown * row, covered.Left, covered.Right);
            Narrow(ref left, ref right, xRow, xAcross, (width - 1L) * One);
            Narrow(ref left, ref right, yRow, yAcross, (height - 1L) * One);
            if (left >= right)
                continue;
            var (first, step) = (((int)(xRow + xAcross * left), (int)(yRow + yAcross * left)), ((int)xAcross, (int)yAcross));
            PutRow(texels, stride, first, step, factors, sheet + (row - area.Top) * area.Width + left - area.Left, right - left);
        }
    }

    private static long Place(float texels) => (long)Math.Clamp(MathF.Round(texels * One), -Farthest, Farthest);

    /// <summary>Leaves of a row the pixels whose place lies from 0 to below the end.</summary>
    private static void Narrow(ref int left, ref int right, long start, long step, long end)
    {
        if (step != 0)
        {
            // Rounded to the outside; what is too much goes below.
            var (a, b) = ((double)-start / step, (double)(end - start) / step);
            left = (int)Math.Max(left, Math.Min(a, b));
            right = (int)Math.Min(right, Math.Max(a, b) + 2);
        }

        while (left < right && (ulong)(start + step * left) >= (ulong)end)
            left++;
        while (left < right && (ulong)(start + step * (right - 1)) >= (ulong)end)
            right--;
    }

    private static void PutRow(
        uint* texels, int stride, (int X, int Y) place, (int X, int Y) step, Vector128<ushort> factors, uint* to, int count)
    {
        for (var end = to + count; to < end; to++)
        {
            // Two neighbours at once, and the two below them.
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

    /// <summary>Two colours mixed as the place lies between them, in 128ths: more would pass 16 bits.</summary>
    private static Vector128<short> Between(Vector128<short> from, Vector128<short> to, int place) =>
        from + (((to - from) * (short)((place >> 9) & 127)) >> 7);
}
