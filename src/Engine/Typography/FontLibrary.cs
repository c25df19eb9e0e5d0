using System.Collections.ObjectModel;
using SkiaSharp;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Typography;

/// <summary>The fonts of the game. A glyph comes from the main font, else from the fallbacks, else from any font of the system.</summary>
public sealed class FontLibrary
{
    private readonly World world;
    private readonly Dictionary<string, FontFamily> families = [];
    private readonly Dictionary<(int Character, int Weight), FontFace> found = [];
    private readonly HashSet<int> missing = [];

    internal FontLibrary(World world)
    {
        this.world = world;
        Pictures = new(world);
        Fallbacks = new FallbackList(this) { SystemFonts.All };
    }

    public FontFamily Main
    {
        get;
        set
        {
            field = value;
            FontsChanged();
        }
    } = FontFamily.Inter;

    /// <summary>
    /// The fonts for glyphs that the main font lacks, in this order. A change also applies to texts that are already on the screen.
    /// </summary>
    public Collection<FontFamily> Fallbacks { get; }

    /// <summary>Whether all other fonts of the system are searched for glyphs that the fallbacks lack too.</summary>
    public bool AsksSystem
    {
        get;
        set
        {
            field = value;
            FontsChanged();
        }
    } = true;

    public InlinePictures Pictures { get; }

    internal TextShaper Shaper => field ??= new(this);

    /// <summary>Registers a family under a name, by which it can also be loaded as an asset.</summary>
    public void Register(string name, FontFamily family) => families[name] = family;

    /// <summary>Returns a registered family. If there is none of that name, this is logged and null is returned.</summary>
    public FontFamily? Find(string name)
    {
        if (families.TryGetValue(name, out var family))
            return family;
        Log.Error($"no font goes by the name \"{name}\"");
        return null;
    }

    /// <summary>
    /// Returns the font face that draws a character. If no font has the character, this is logged once, and a box is shown.
    /// </summary>
    internal FontFace FaceFor(int character, int weight)
    {
        if (found.TryGetValue((character, weight), out var known))
            return known;
        var face = Search(character, weight);
        if (face is null && missing.Add(character))
            Log.Error($"no font has the character {char.ConvertFromUtf32(character)} (U+{character:X4})");
        return found[(character, weight)] = face ?? InterFont.Face(weight);
    }

    private FontFace? Search(int character, int weight)
    {
        foreach (var family in Fallbacks.Prepend(Main))
        {
            if (family.Find(character, weight) is { } face)
                return face;
        }

        if (!AsksSystem)
            return null;
        using var style = new SKFontStyle(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        return SKFontManager.Default.MatchCharacter(null, style, null, character) is { } typeface ? FontFace.Of(typeface) : null;
    }

    private void FontsChanged()
    {
        found.Clear();
        foreach (var label in world.Registry.FindAll<Label>(includeInactive: true))
            label.FontsChanged();
    }

    private sealed class FallbackList(FontLibrary library) : Collection<FontFamily>
    {
        protected override void InsertItem(int index, FontFamily item)
        {
            base.InsertItem(index, item);
            library.FontsChanged();
        }

        protected override void SetItem(int index, FontFamily item)
        {
            base.SetItem(index, item);
            library.FontsChanged();
        }

        protected override void RemoveItem(int index)
        {
            base.RemoveItem(index);
            library.FontsChanged();
        }

        protected override void ClearItems()
        {
            base.ClearItems();
            library.FontsChanged();
        }
    }
}
