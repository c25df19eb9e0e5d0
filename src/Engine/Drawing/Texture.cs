using SkiaSharp;

namespace Tovlin.Engine.Drawing;

/// <summary>Something that can be drawn as a picture: a file, a copy of the screen, or a sheet that was drawn into.</summary>
public abstract class Texture
{
    public string Name { get; set; } = "";

    public abstract float Width { get; }

    public abstract float Height { get; }

    /// <summary>The soft copy that was asked for last.</summary>
    internal BlurredTexture? Blurred { get; set; }
}

/// <summary>A texture made of pixels.</summary>
public class PixelTexture(SKImage? image) : Texture, IDisposable
{
    public override float Width => Image?.Width ?? 0;

    public override float Height => Image?.Height ?? 0;

    /// <summary>Null once the texture is gone.</summary>
    internal SKImage? Image { get; private protected set; } = image;

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool isDisposing)
    {
        Image?.Dispose();
        Image = null;
    }
}

/// <summary>A texture that can be painted in any size. The <see cref="RasterCache"/> keeps it as pixels.</summary>
internal abstract class VectorTexture : Texture
{
    /// <summary>The sizes in which it is kept at the moment.</summary>
    public List<Raster> Rasters { get; } = [];

    /// <summary>Paints the whole texture in its natural size.</summary>
    public abstract void Paint(SKCanvas canvas);
}

/// <summary>A picture from a file.</summary>
internal sealed class PictureTexture(PictureFile file) : VectorTexture
{
    public override float Width => file.Width;

    public override float Height => file.Height;

    public override void Paint(SKCanvas canvas) => canvas.DrawPicture(file.Picture);
}

/// <summary>A soft copy of another texture.</summary>
internal sealed class BlurredTexture(Texture sharp, float radius) : VectorTexture
{
    public float Radius { get; } = radius;

    public override float Width => sharp.Width;

    public override float Height => sharp.Height;

    public override void Paint(SKCanvas canvas)
    {
        if (sharp is PixelTexture { Image: { } image })
        {
            // Copies of the screen go on beyond their edges; otherwise a dark frame would grow inwards.
            using var clamped =
                SKImageFilter.CreateBlur(Radius / 2, Radius / 2, SKShaderTileMode.Clamp, null, new SKRect(0, 0, Width, Height));
            using var soft = new SKPaint { ImageFilter = clamped };
            canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, soft);
        }
        else if (sharp is VectorTexture vector)
        {
            using var blur = SKImageFilter.CreateBlur(Radius / 2, Radius / 2);
            using var layer = new SKPaint { ImageFilter = blur };
            canvas.SaveLayer(layer);
            vector.Paint(canvas);
            canvas.Restore();
        }
    }
}
