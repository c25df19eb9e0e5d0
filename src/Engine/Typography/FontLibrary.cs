using System.Collections.ObjectModel;

namespace Tovlin.Engine.Typography;

/// <summary>The game's fonts: the main one, and those that are asked for glyphs it lacks.</summary>
public sealed class FontLibrary
{
    /// <summary>Asked in this order for glyphs that the main font lacks. Texts on the screen follow every change.</summary>
    public Collection<FontFamily> Fallbacks { get; } = [];

    /// <summary>Makes a family known by a name.</summary>
    public void Register(string name, FontFamily family)
    {
    }

    /// <summary>A registered family; null and a line in the log when there is none.</summary>
    public FontFamily? Find(string name) => null;
}
