namespace Tovlin.Engine.Drawing;

/// <summary>The pictures of one folder below <c>assets/sprites</c>, by their file names.</summary>
public sealed class SpriteAtlas
{
    private readonly SpriteLibrary library;

    internal SpriteAtlas(SpriteLibrary library, string name, IReadOnlyList<string> spriteNames) =>
        (this.library, Name, SpriteNames) = (library, name, spriteNames);

    public string Name { get; }

    public IReadOnlyList<string> SpriteNames { get; }

    /// <summary>The picture with that name, ignoring case, or null.</summary>
    public Sprite? GetSprite(string name) =>
        SpriteNames.FirstOrDefault(own => own.Equals(name, StringComparison.OrdinalIgnoreCase)) is { } found
            ? library.Find($"{Name}/{found}")
            : null;
}
