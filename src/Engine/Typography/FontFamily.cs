using System.Collections.Concurrent;
using SkiaSharp;

namespace Tovlin.Engine.Typography;

/// <summary>Several typefaces under one name. Each glyph comes from the first typeface that has it, in the requested weight.</summary>
public sealed class FontFamily
{
    private static readonly ConcurrentDictionary<(string Name, int Weight), FontFace?> SystemFaces = new();

    private readonly Func<int, FontFace?>[] typefaces;

    internal FontFamily(string name, params Func<int, FontFace?>[] typefaces)
    {
        Name = name;
        this.typefaces = typefaces;
    }

    /// <summary>The font that comes with the game, for Latin, Greek and Cyrillic.</summary>
    public static FontFamily Inter { get; } = new("Inter", InterFont.Face);

    public string Name { get; }

    /// <summary>Creates a family from typefaces of the system, in this order. Those that the system lacks are skipped.</summary>
    public static FontFamily FromSystem(string name, params IEnumerable<string> typefaces) =>
        new(name, [.. typefaces.Select(t => (Func<int, FontFace?>)(weight => SystemFace(t, weight)))]);

    public override string ToString() => Name;

    internal FontFace? Find(int character, int weight)
    {
        foreach (var typeface in typefaces)
        {
            if (typeface(weight) is { } face && face.Has(character))
                return face;
        }

        return null;
    }

    private static FontFace? SystemFace(string name, int weight) => SystemFaces.GetOrAdd((name, weight), static key =>
    {
        using var style = new SKFontStyle(key.Weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        return SKFontManager.Default.MatchFamily(key.Name, style) is { } typeface ? FontFace.Of(typeface) : null;
    });
}
