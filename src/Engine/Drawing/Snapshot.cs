using SkiaSharp;

namespace Tovlin.Engine.Drawing;

/// <summary>A picture of the scene at one moment, usable as a texture. Dispose it after use.</summary>
public sealed class Snapshot : PixelTexture
{
    internal Snapshot(SKImage image)
        : base(image) => Name = "snapshot";
}
