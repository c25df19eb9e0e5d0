using SkiaSharp;

namespace Tovlin.Engine.Drawing;

/// <summary>A picture of the scene as it stood at one moment, usable as a texture. Dispose it when it is no longer shown.</summary>
public sealed class Snapshot : PixelTexture
{
    internal Snapshot(SKImage image)
        : base(image) => Name = "snapshot";

    /// <summary>The bytes of a PNG file; none once the snapshot is gone.</summary>
    public byte[] ToPng()
    {
        // Pixels on the graphics hardware are fetched first.
        using var pixels = Image?.ToRasterImage();
        using var data = pixels?.Encode(SKEncodedImageFormat.Png, 100);
        return data?.ToArray() ?? [];
    }
}
