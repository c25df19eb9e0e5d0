using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Drawing;

/// <summary>A vector texture, rendered to pixels in one size.</summary>
internal sealed class Raster(VectorTexture texture, int width, int height, SKImage? image)
{
    public VectorTexture Texture { get; } = texture;

    public int Width { get; } = width;

    public int Height { get; } = height;

    public SKImage? Image { get; } = image;

    public long LastFrame { get; set; }

    public long Bytes => 4L * Width * Height;
}

/// <summary>How exactly cached pixels must match the size on the screen.</summary>
internal enum Fit
{
    /// <summary>Exactly to the pixel, for a picture that stands still and upright.</summary>
    Exact,

    /// <summary>A little larger is fine, for a picture that is rotated or slightly scaled.</summary>
    Stepped,

    /// <summary>Any existing size, for a picture that is moving or changing its size.</summary>
    Moving,
}

/// <summary>
/// Caches pictures, panels and shadows as pixels in the sizes in which they are shown; in graphics memory if the canvas is there, too. If
/// the cache gets too large, those that weren't shown for longest are removed.
/// </summary>
internal sealed class RasterCache : IDisposable
{
    /// <summary>The factor between the cached sizes of pictures that are rotated or slightly scaled.</summary>
    private const float Step = 1.3f;

    /// <summary>From this number of pixels on, a picture takes several milliseconds to render.</summary>
    public const int LargePicture = 120_000;

    /// <summary>The number of pixels of the temporary picture that is shown until a large one is rendered.</summary>
    private const float DraftPixels = 20_000;

    private const int LargestSide = 4096;

    /// <summary>The size of the cache, in pictures as large as the window.</summary>
    private const int WindowsKept = 12;

    private readonly List<Raster> rasters = [];
    private GRContext? hardware;
    private Vector2? window;
    private long frame;

    /// <summary>The most bytes that are kept between frames. Everything that the current frame needs is kept regardless.</summary>
    public long Budget { get; set; } = 96 * 1024 * 1024;

    /// <summary>
    /// Renders a large picture on a worker; a smaller one is stretched in its place until it is ready. If null, large pictures are rendered
    /// at once.
    /// </summary>
    public Action<PictureTexture, int, int>? Order { get; set; }

    public long Bytes { get; private set; }

    public int Count => rasters.Count;

    /// <summary>
    /// Adapts the cache to the size of the window. Pictures for another size are removed, and a smaller window gets less memory.
    /// </summary>
    public void FitTo(Vector2 pixels)
    {
        if (pixels == window)
            return;
        if (window is not null)
        {
            Clear();

            // Otherwise Skia would keep the memory for pictures of the old sizes, which aren't drawn again.
            hardware?.PurgeUnlockedResources(scratchResourcesOnly: true);
        }

        window = pixels;
        Budget = (long)(4 * WindowsKept * pixels.X * pixels.Y);
    }

    /// <summary>Starts a frame on a canvas with the given graphics hardware.</summary>
    public void Begin(GRContext? canvasHardware)
    {
        frame++;
        SwitchTo(canvasHardware);
    }

    /// <summary>Ends a frame. If the cache is too large, it removes pictures that this frame didn't need.</summary>
    public void End()
    {
        if (Bytes <= Budget)
            return;
        rasters.Sort((a, b) => a.LastFrame.CompareTo(b.LastFrame));
        var dropped = 0;
        while (dropped < rasters.Count && rasters[dropped].LastFrame < frame && Bytes > Budget * 3 / 4)
            Drop(rasters[dropped++]);
        rasters.RemoveRange(0, dropped);
    }

    /// <summary>The texture as pixels.</summary>
    /// <param name="texture">What to draw.</param>
    /// <param name="wanted">Size on the screen in pixels.</param>
    /// <param name="unscaled">Its size in pixels when it isn't scaled.</param>
    /// <param name="fit">How exactly the result must match the wanted size.</param>
    public SKImage? Find(VectorTexture texture, Vector2 wanted, Vector2 unscaled, Fit fit)
    {
        var raster = fit switch
        {
            Fit.Exact => FindOrRender(texture, wanted),
            Fit.Stepped => FindOrRender(texture, RoundUpToStep(wanted, unscaled)),
            _ => Nearest(texture, wanted)
                ?? FindOrRender(texture, wanted.X > unscaled.X * Step ? RoundUpToStep(wanted, unscaled) : unscaled),
        };
        raster.LastFrame = frame;
        return raster.Image;
    }

    /// <summary>Creates a surface to draw on, in the same memory as the cached pictures.</summary>
    public SKSurface? CreateSurface(int width, int height, bool isFloat = false)
    {
        SwitchTo(hardware);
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

    /// <summary>Adds pixels that <see cref="Paint"/> has rendered on another thread.</summary>
    public void Keep(VectorTexture texture, SKImage pixels)
    {
        if (FindExact(texture, pixels.Width, pixels.Height) is null)
            Add(texture, pixels.Width, pixels.Height, pixels);
        else
            pixels.Dispose();
    }

    /// <summary>Renders a texture to pixels in main memory. Can be called on any thread.</summary>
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

    /// <summary>Clears the cache if the graphics hardware has changed or was reset, because its pictures are lost.</summary>
    private void SwitchTo(GRContext? wanted)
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

    private static Raster? FindExact(VectorTexture texture, int width, int height)
    {
        foreach (var raster in texture.Rasters)
        {
            if (raster.Width == width && raster.Height == height)
                return raster;
        }

        return null;
    }

    /// <summary>
    /// Rounds a size up, so that few different sizes are cached. Each is larger than the next smaller one by <see cref="Step"/>.
    /// </summary>
    private static Vector2 RoundUpToStep(Vector2 wanted, Vector2 unscaled)
    {
        var larger = MathF.Max(wanted.X / unscaled.X, wanted.Y / unscaled.Y);
        return unscaled * MathF.Pow(Step, MathF.Ceiling(MathF.Log(larger, Step) - 0.01f));
    }

    /// <summary>The smallest cached size that is large enough, otherwise the largest one; null if that is much too small.</summary>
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

    private Raster FindOrRender(VectorTexture texture, Vector2 size)
    {
        var shrink = MathF.Min(1, LargestSide / MathF.Max(size.X, size.Y));
        var width = Math.Max(1, (int)MathF.Round(size.X * shrink));
        var height = Math.Max(1, (int)MathF.Round(size.Y * shrink));
        if (FindExact(texture, width, height) is { } known)
            return known;
        if (Order is null || width * height < LargePicture || texture is not PictureTexture picture)
            return Add(texture, width, height, Paint(texture, width, height));

        Order(picture, width, height);
        return texture.Rasters.MaxBy(raster => raster.Width) ?? FindOrRender(texture, size * MathF.Sqrt(DraftPixels / (size.X * size.Y)));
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

    /// <summary>Marks a picture without transparent pixels as opaque, because it is then drawn much faster.</summary>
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
