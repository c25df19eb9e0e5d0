using System.Runtime.InteropServices;
using SkiaSharp;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Drawing;

/// <summary>Something that can be drawn as a picture: a file, a copy of the screen, or a <see cref="DrawnTexture"/>.</summary>
public abstract class Texture
{
    public string Name { get; set; } = "";

    public abstract float Width { get; }

    public abstract float Height { get; }

    /// <summary>Whether parts of it may be transparent.</summary>
    public virtual bool HasAlpha => true;

    /// <summary>The blurred copy that was made last.</summary>
    internal BlurredTexture? Blurred { get; set; }
}

/// <summary>A texture made of pixels.</summary>
public class PixelTexture(SKImage? image) : Texture, IDisposable, IMortal
{
    public override float Width => Image?.Width ?? 0;

    public override float Height => Image?.Height ?? 0;

    public override bool HasAlpha => Image is not { AlphaType: SKAlphaType.Opaque };

    public bool IsDestroyed { get; private set; }

    /// <summary>The pixels; null after the texture was disposed.</summary>
    internal SKImage? Image { get; private protected set; } = image;

    /// <param name="pixels">The pixels row by row, starting with the lowest row.</param>
    public static PixelTexture FromPixels(int width, int height, Color32[] pixels, bool hasAlpha = true) =>
        new(ImageOf(width, height, pixels, hasAlpha));

    /// <summary>Creates a texture of a single pixel in that colour.</summary>
    public static PixelTexture Filled(Color color)
    {
        var bytes = (SKColor)color.ToSkia();
        return FromPixels(1, 1, [new(bytes.Red, bytes.Green, bytes.Blue, bytes.Alpha)]);
    }

    /// <summary>The pixels row by row, starting with the lowest row; transparent where nothing was drawn yet.</summary>
    public Color32[] GetPixels()
    {
        if (Image is null)
            return new Color32[(int)Width * (int)Height];
        using var bitmap = new SKBitmap(FormatOf(Image.Width, Image.Height, hasAlpha: true));
        Image.ReadPixels(bitmap.Info, bitmap.GetPixels());
        return UpsideDown(MemoryMarshal.Cast<byte, Color32>(bitmap.GetPixelSpan()).ToArray(), Image.Width);
    }

    /// <summary>
    /// Copies the pixels of another texture, aligned at the lower left corners. Pixels beyond the smaller of the two stay as they are.
    /// </summary>
    public void ReadPixels(PixelTexture source)
    {
        var (own, other) = (GetPixels(), source.GetPixels());
        var (width, height, otherWidth) = ((int)Width, (int)Height, (int)source.Width);
        for (var y = 0; y < Math.Min(height, source.Height); y++)
            Array.Copy(other, y * otherWidth, own, y * width, Math.Min(width, otherWidth));
        using var old = Image;
        (Image, Blurred) = (ImageOf(width, height, own, HasAlpha), null);
    }

    /// <summary>The texture as a PNG file; empty after it was disposed.</summary>
    public byte[] ToPng()
    {
        // ToRasterImage copies pixels from graphics memory, and that copy must be disposed. Otherwise it returns the texture's own image.
        var pixels = Image?.ToRasterImage();
        using var fetched = pixels == Image ? null : pixels;
        using var data = pixels?.Encode(SKEncodedImageFormat.Png, 100);
        return data?.ToArray() ?? [];
    }

    public void Dispose()
    {
        IsDestroyed = true;
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool isDisposing)
    {
        Image?.Dispose();
        Image = null;
    }

    private static SKImageInfo FormatOf(int width, int height, bool hasAlpha) =>
        new(width, height, SKColorType.Rgba8888, hasAlpha ? SKAlphaType.Unpremul : SKAlphaType.Opaque);

    private static SKImage ImageOf(int width, int height, Color32[] pixels, bool hasAlpha) =>
        SKImage.FromPixelCopy(FormatOf(width, height, hasAlpha), MemoryMarshal.AsBytes(UpsideDown(pixels, width).AsSpan()));

    private static Color32[] UpsideDown(Color32[] pixels, int width) => [.. pixels.Chunk(width).Reverse().SelectMany(row => row)];
}

/// <summary>A texture that can be rendered in any size. The <see cref="RasterCache"/> keeps its pixels.</summary>
internal abstract class VectorTexture : Texture
{
    /// <summary>The sizes that are currently cached.</summary>
    public List<Raster> Rasters { get; } = [];

    /// <summary>Draws the whole texture in its natural size.</summary>
    public abstract void Paint(SKCanvas canvas);
}

/// <summary>A picture from a file.</summary>
/// <param name="file">The contents of the file.</param>
/// <param name="margin">Empty space around the picture.</param>
internal sealed class PictureTexture(PictureFile file, float margin = 0) : VectorTexture
{
    public bool HasMargin => margin > 0;

    public override float Width => file.Width + 2 * margin;

    public override float Height => file.Height + 2 * margin;

    public override void Paint(SKCanvas canvas) => canvas.DrawPicture(file.Picture, margin, margin);

    /// <summary>The same picture with another margin.</summary>
    public PictureTexture WithMargin(float other) => new(file, other) { Name = Name };
}

/// <summary>A blurred copy of another texture.</summary>
internal sealed class BlurredTexture(Texture sharp, float radius) : VectorTexture
{
    public float Radius { get; } = radius;

    public override float Width => sharp.Width;

    public override float Height => sharp.Height;

    public override void Paint(SKCanvas canvas)
    {
        if (sharp is PixelTexture { Image: { } image })
        {
            // Copies of the screen are continued beyond their edges; otherwise the blur would add a dark frame.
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
