using SkiaSharp;

namespace Tovlin.Engine.Drawing;

/// <summary>A picture of the scene as it was last seen, usable as a texture.</summary>
public sealed class Snapshot(SKImage image) : Texture, IDisposable
{
    private SKImage? image = image;

    public override float Width => image?.Width ?? 0;

    public override float Height => image?.Height ?? 0;

    public byte[] ToPng()
    {
        using var data = image?.Encode(SKEncodedImageFormat.Png, 100);
        return data?.ToArray() ?? [];
    }

    public void Dispose()
    {
        image?.Dispose();
        image = null;
    }

    internal override SKImage? Pixels(int width, int height) => image;
}
