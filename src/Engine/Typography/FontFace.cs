using System.Collections.Concurrent;
using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Tovlin.Engine.Typography;

/// <summary>A typeface in one weight, ready for shaping and drawing. All games in the process share it.</summary>
internal sealed class FontFace
{
    private static readonly ConcurrentDictionary<IntPtr, FontFace> Known = new();

    private readonly bool isDense;

    private FontFace(SKTypeface typeface)
    {
        Typeface = typeface;
        using var blob = typeface.OpenStream(out var index).ToHarfBuzzBlob();
        using var face = new Face(blob, index);
        Shaping = new Font(face);
        Shaping.SetFunctionsOpenType();
        EmPerUnit = 1f / face.UnitsPerEm;
        if (typeface.VariationDesignPosition is { Length: > 0 } position)
            Shaping.SetVariations([.. position.Select(v => new Variation { Tag = v.Axis, Value = v.Value })]);
        isDense = typeface.IsBold && Has('永');
    }

    public SKTypeface Typeface { get; }

    public Font Shaping { get; }

    /// <summary>The size of one shaping unit at a font size of 1.</summary>
    public float EmPerUnit { get; }

    public static FontFace Of(SKTypeface typeface) => Known.GetOrAdd(typeface.Handle, _ => new(typeface));

    public bool Has(int character) => Shaping.TryGetNominalGlyph((uint)character, out _);

    /// <summary>
    /// Returns the width of a stroke that makes the letters look like a heavier weight that the typeface lacks, as a share of the font
    /// size. Bold Chinese characters get none, as their strokes would run together.
    /// </summary>
    public float Thicken(int weight) => isDense ? 0 : Math.Clamp((weight - Typeface.FontWeight) * 0.00025f, 0, 0.05f);
}
