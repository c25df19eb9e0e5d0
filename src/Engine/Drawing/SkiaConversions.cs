/*
 * Converts the engine's colours and .NET's transforms to Skia's types.
 */
using System.Numerics;
using SkiaSharp;

namespace Tovlin.Engine.Drawing;

internal static class SkiaConversions
{
    public static SKColorF ToSkia(this Color color) => new(color.R, color.G, color.B, color.A);

    /// <summary>
    /// .NET transforms row vectors, Skia column vectors, so the entries are transposed.
    /// </summary>
    public static SKMatrix ToSkia(this Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
}
