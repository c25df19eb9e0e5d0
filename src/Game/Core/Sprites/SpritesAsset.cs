using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace Tovlin.Core.Sprites;

/// <summary>A small table of pictures that are available at once.</summary>
public sealed class SpritesAsset
{
    [JsonProperty("Sprites")]
    private readonly AllSprites _allSprites = [];

    public bool TryGetSprite(string? key, [NotNullWhen(true)] out Sprite? sprite)
    {
        sprite = key.IsValid() ? At(_allSprites.GetValueOrDefault(key)) : null;
        return sprite is not null;
    }

    public Sprite? GetSprite(string? key) => TryGetSprite(key, out var sprite) ? sprite : null;

    public Sprite? GetRandom() => At(TwGeneral.GetRandom(_allSprites));

    /// <summary>Shows the picture of a key. An unknown key leaves the image as it is. The result needn't be disposed.</summary>
    public IDisposable SetSprite(Image image, string? key)
    {
        if (TryGetSprite(key, out var sprite))
            image.Sprite = sprite;
        return new EmptyDisposable();
    }

    private static Sprite? At(string? address) => address is null ? null : World.Current.Sprites.Find(address);

    /// <summary>The addresses of the pictures by key.</summary>
    public sealed class AllSprites : SerializableDictionary<string, string>;
}
