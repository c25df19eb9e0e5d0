using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Drawing;

/// <summary>The game's pictures by address: the path below <c>assets/sprites</c> without its ending.</summary>
public sealed class SpriteLibrary(World world)
{
    private readonly Dictionary<string, Sprite?> sprites = [];

    /// <summary>A picture, or null when there is none; what is missing is logged once.</summary>
    public Sprite? Find(string address)
    {
        if (sprites.TryGetValue(address, out var known))
            return known;
        Log.Error($"picture \"{address}\" is missing in {world.Options.AssetsFolder}");
        return sprites[address] = null;
    }

    public bool Has(string address) => sprites.TryGetValue(address, out var known) && known is not null;
}
