namespace Tovlin.Engine.Typography;

/// <summary>The game's fonts: the main one, and those that are asked for glyphs it lacks.</summary>
public sealed class FontLibrary
{
}
