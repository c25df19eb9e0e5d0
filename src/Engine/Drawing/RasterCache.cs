using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Drawing;

/// <summary>A vector texture as pixels of one size.</summary>
internal sealed class Raster(VectorTexture texture, int width, int height, SKImage? image)
{
    public VectorTexture Texture { get; } = texture;

    public int Width { get; } = width;

    public int Height { get; } = height;

    public SKImage? Image { get; } = image;

    public long LastFrame { get; set; }

    public long Bytes => 4L * Width * Height;
}

/// <summary>How well the pixels must fit the size on the screen.</summary>
internal enum Fit
{
    /// <summary>To the pixel: the picture stands still and upright.</summary>
    Exact,

    /// <summary>A little larger is fine: it turns or breathes.</summary>
    Stepped,

    /// <summary>Whatever is there already: it changes its size at the moment.</summary>
    Moving,
}

/// <summary>
/// Keeps pictures, panels and shadows as pixels in the sizes in which they are shown, on the graphics hardware when the
/// canvas is there. What wasn't shown for longest goes first when there is too much.
/// </summary>
internal sealed class RasterCache : IDisposable
{
    /// <summary>Sizes of pictures that turn or breathe differ by this factor.</summary>
    private const float Step = 1.3f;

    /// <summary>Pixels that take some milliseconds to make.</summary>
    public const int LargePicture = 120_000;

    /// <summary>Pixels of a picture that stands in for a large one.</summary>
    private const float Draft = 20_000;

    private const int LargestSide = 4096;
    private const int WindowsKept = 12;

    private readonly List<Raster> rasters = [];
    private GRContext? hardware;
    private Vector2? window;
    private long frame;

    /// <summary>How much is kept between frames. What a single frame needs is always kept.</summary>
    public long Budget { get; set; } = 96 * 1024 * 1024;

    /// <summary>Who makes large pictures beside the frames, while a blurry one stands in. Without one they are made at once.</summary>
    public Action<PictureTexture, int, int>? Order { get; set; }

    public long Bytes { get; private set; }

    public int Count => rasters.Count;

    /// <summary>Pictures that were made for a window of another size are of no use, and a small window needs fewer bytes.</summary>
    public void FitTo(Vector2 pixels)
    {
        if (pixels == window)
            return;
        if (window is not null)
        {
            Clear();

            // Skia would keep their textures for others of the same size, which never come.
            hardware?.PurgeUnlockedResources(scratchResourcesOnly: true);
        }

        window = pixels;
        Budget = (long)(4 * WindowsKept * pixels.X * pixels.Y);
    }

    /// <summary>Starts a frame on a canvas.</summary>
    public void Begin(GRContext? canvasHardware)
    {
        frame++;
        Use(canvasHardware);
    }

    public void End()
    {
        if (Bytes <= Budget)
            return;
        rasters.Sort((a, b) => a.LastFrame.CompareTo(b.LastFrame));
        var gone = 0;
        while (gone < rasters.Count && rasters[gone].LastFrame < frame && Bytes > Budget * 3 / 4)
            Drop(rasters[gone++]);
        rasters.RemoveRange(0, gone);
    }

    /// <summary>The texture as pixels.</summary>
    /// <param name="texture">What to draw.</param>
    /// <param name="wanted">Size on the screen in pixels.</param>
    /// <param name="calm">Size that it will have when it isn't scaled.</param>
    /// <param name="fit">How well the result must fit.</param>
    public SKImage? Find(VectorTexture texture, Vector2 wanted, Vector2 calm, Fit fit)
    {
        var raster = fit switch
        {
            Fit.Exact => Have(texture, wanted),
            Fit.Stepped => Have(texture, Stepped(wanted, calm)),
            _ => Nearest(texture, wanted) ?? Have(texture, wanted.X > calm.X * Step ? Stepped(wanted, calm) : calm),
        };
        raster.LastFrame = frame;
        return raster.Image;
    }

    /// <summary>A sheet to draw on, where the pictures are kept, too.</summary>
    public SKSurface? CreateSurface(int width, int height, bool isFloat = false)
    {
        Use(hardware);
        var info = isFloat ? InfoOf(width, height).WithColorType(SKColorType.RgbaF16) : InfoOf(width, height);
        return hardware is null ? SKSurface.Create(info) : SKSurface.Create(hardware, true, info);
    }

    public void Clear()
    {
        foreach (var raster in rasters)
            Drop(raster);
        rasters.Clear();
    }

    public void Dispose() => Clear();

    /// <summary>Takes pixels that were made elsewhere; see <see cref="Paint"/>.</summary>
    public void Keep(VectorTexture texture, SKImage pixels)
    {
        if (Known(texture, pixels.Width, pixels.Height) is null)
            Add(texture, pixels.Width, pixels.Height, pixels);
        else
            pixels.Dispose();
    }

    /// <summary>A texture as pixels in memory. Any thread may ask.</summary>
    public static SKImage? Paint(VectorTexture texture, int width, int height)
    {
        using var surface = SKSurface.Create(InfoOf(width, height));
        if (surface is null)
        {
            Log.Error($"no memory for {texture.Name} in {width} × {height} pixels");
            return null;
        }

        surface.Canvas.Scale(width / texture.Width, height / texture.Height);
        texture.Paint(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>Pixels that lie on other hardware than before, or on hardware that was reset, are lost.</summary>
    private void Use(GRContext? wanted)
    {
        if (wanted is { IsAbandoned: true })
            wanted = null;
        if (ReferenceEquals(hardware, wanted))
            return;
        if (hardware is { IsAbandoned: true })
            Log.Warn("The graphics hardware was reset; all pictures are made anew");
        Clear();
        hardware = wanted;
    }

    private static SKImageInfo InfoOf(int width, int height) => new(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);

    private static Raster? Known(VectorTexture texture, int width, int height)
    {
        foreach (var raster in texture.Rasters)
        {
            if (raster.Width == width && raster.Height == height)
                return raster;
        }

        return null;
    }

    private static Vector2 Stepped(Vector2 wanted, Vector2 calm)
    {
        var larger = MathF.Max(wanted.X / calm.X, wanted.Y / calm.Y);
        return calm * MathF.Pow(Step, MathF.Ceiling(MathF.Log(larger, Step) - 0.01f));
    }

    /// <summary>The smallest one that is large enough, or the largest one when it isn't much too small.</summary>
    private static Raster? Nearest(VectorTexture texture, Vector2 wanted)
    {
        Raster? best = null;
        foreach (var raster in texture.Rasters)
        {
            var isEnough = raster.Width >= wanted.X - 1;
            if (best is null || (isEnough ? best.Width < wanted.X - 1 || raster.Width < best.Width : raster.Width > best.Width))
                best = raster;
        }

        return best?.Width * Step * Step >= wanted.X ? best : null;
    }

    private Raster Have(VectorTexture texture, Vector2 size)
    {
        var shrink = MathF.Min(1, LargestSide / MathF.Max(size.X, size.Y));
        var width = Math.Max(1, (int)MathF.Round(size.X * shrink));
        var height = Math.Max(1, (int)MathF.Round(size.Y * shrink));
        if (Known(texture, width, height) is { } known)
            return known;
        if (Order is null || width * height < LargePicture || texture is not PictureTexture picture)
            return Add(texture, width, height, Paint(texture, width, height));

        Order(picture, width, height);
        return texture.Rasters.MaxBy(raster => raster.Width) ?? Have(texture, size * MathF.Sqrt(Draft / (size.X * size.Y)));
    }

    private Raster Add(VectorTexture texture, int width, int height, SKImage? pixels)
    {
        if (hardware is null)
        {
            pixels = pixels is null ? null : MarkIfSolid(pixels);
        }
        else if (pixels?.ToTextureImage(hardware) is { } uploaded)
        {
            pixels.Dispose();
            pixels = uploaded;
        }

        var raster = new Raster(texture, width, height, pixels) { LastFrame = frame };
        texture.Rasters.Add(raster);
        rasters.Add(raster);
        Bytes += raster.Bytes;
        return raster;
    }

    /// <summary>A picture without a hole, as a room is, is put down much faster when it says so.</summary>
    private static SKImage MarkIfSolid(SKImage pixels)
    {
        using var map = pixels.PeekPixels();
        if (map.GetPixelSpan<uint>().ContainsAnyInRange(0u, 0xFEFF_FFFFu))
            return pixels;
        return SKImage.FromPixels(map.WithAlphaType(SKAlphaType.Opaque), (_, _) => pixels.Dispose());
    }

    private void Drop(Raster raster)
    {
        raster.Image?.Dispose();
        raster.Texture.Rasters.Remove(raster);
        Bytes -= raster.Bytes;
    }
}
