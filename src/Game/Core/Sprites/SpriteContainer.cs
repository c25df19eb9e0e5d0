namespace Tovlin.Core.Sprites;

/// <summary>The data of pictures by key.</summary>
[Pending("pictures by key")]
public sealed class SpriteContainer
{
    public sealed class Static
    {
        public SpritesConfigAsset? PropertyTypeIcons;
    }
}
