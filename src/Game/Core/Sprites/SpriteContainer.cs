namespace Tovlin.Core.Sprites;

public static class SpriteContainer
{
    public sealed class Static
    {
        /// <summary>The small pictures that stand for whole kinds of things, by the names of the kinds in small letters.</summary>
        public SpritesAsset? PropertyTypeIcons;
    }
}
