using SkiaSharp;

namespace Tovlin.Engine.Drawing;

/// <summary>A picture of the scene as it stood at one moment, usable as a texture. Dispose it when it is no longer shown.</summary>
public sealed class Snapshot : PixelTexture
{
    internal Snapshot(SKImage image)
        : base(image) => Name = "snapshot";
}
