/*
 * Holds a bare string table, without lookup logic.
 */
namespace Tovlin.Core.Sprites;

/// <summary>Pictures by name.</summary>
public sealed class SpritesConfigAsset
{
    /// <summary>
    /// Starts empty, not null; keys are case-sensitive.
    /// </summary>
    public Dictionary<string, string> Sprites = [];
}
