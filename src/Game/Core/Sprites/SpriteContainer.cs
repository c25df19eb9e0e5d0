namespace Tovlin.Core.Sprites;

public static class SpriteContainer
{
    public sealed class Static
    {
        /// <summary>The icons for the types of belongings, by the names of the types in small letters.</summary>
        public SpritesAsset? PropertyTypeIcons;
    }
}
