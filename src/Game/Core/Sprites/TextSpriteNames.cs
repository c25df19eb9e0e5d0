namespace Tovlin.Core.Sprites;

/// <summary>The names of the pictures that texts show inside their lines.</summary>
public static class TextSpriteNames
{
    public const string Money = "Money";

    /// <summary>Play money for the store on this machine.</summary>
    public const string Shell = "Shell";
    public const string Star = "Star";
    public const string Love_Heart = "Emoji_sparkling_heart";
    public const string Emoji_wow = "Emoji_wow";
    public const string Emoji_poop = "Emoji_poop";
    public const string Home = "Home";
    public const string Car = "Transport";
    public const string Clothes = "Clothes";
}
