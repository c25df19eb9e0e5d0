using SkiaSharp;

namespace Tovlin.Engine.Drawing;

/// <summary>Something that can be drawn as a picture: a file, a copy of the screen, or a sheet that was drawn into.</summary>
public abstract class Texture
{
    public string Name { get; set; } = "";

    /// <summary>Natural width; whole pixels for everything but vector pictures.</summary>
    public abstract float Width { get; }

    public abstract float Height { get; }

    /// <summary>The texture as pixels, made for the given size on the screen; null when it is gone.</summary>
    internal abstract SKImage? Pixels(int width, int height);
}
