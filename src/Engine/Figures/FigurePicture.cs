using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Figures;

/// <summary>
/// One part of a figure. It is drawn as pixels that are made once for each size in which it is shown, because drawing the
/// vectors of a whole figure in every frame takes ten times as long.
/// </summary>
internal sealed class FigurePicture(string path, Vector2 joint)
{
    /// <summary>Steps of size, as a power of two: pixels are made up to a fifth too large and never too small.</summary>
    private const float StepsPerDoubling = 4;

    /// <summary>Sizes that are kept at a time: the figure on the main screen, and smaller ones in lists.</summary>
    private const int KeptSizes = 4;

    private readonly Lazy<PictureFile?> file = new(() => Read(path));
    private readonly List<(int Step, SKImage Image)> kept = [];

    /// <summary>The corners, seen from the joint.</summary>
    public SKRect Bounds => file.Value is { } f ? SKRect.Create(-joint.X, -joint.Y, f.Width, f.Height) : SKRect.Empty;

    /// <param name="scale">Pixels on the screen in one unit of the drawing.</param>
    public void Draw(SKCanvas canvas, float scale, SKPaint? paint)
    {
        if (file.Value is null || scale <= 0)
            return;
        var step = (int)MathF.Ceiling(MathF.Log2(scale) * StepsPerDoubling);
        var pixels = MathF.Pow(2, step / StepsPerDoubling);
        var image = Pixels(step, pixels, file.Value);
        var place = SKRect.Create(-joint.X - 1 / pixels, -joint.Y - 1 / pixels, image.Width / pixels, image.Height / pixels);
        canvas.DrawImage(image, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.None), paint);
    }

    private SKImage Pixels(int step, float pixels, PictureFile picture)
    {
        var found = kept.FindIndex(k => k.Step == step);
        if (found >= 0)
            return kept[found].Image;
        if (kept.Count == KeptSizes)
        {
            kept[0].Image.Dispose();
            kept.RemoveAt(0);
        }

        // One clear pixel all round keeps the edge smooth when the part is turned.
        var info = new SKImageInfo((int)MathF.Ceiling(picture.Width * pixels) + 2, (int)MathF.Ceiling(picture.Height * pixels) + 2);
        using var surface = SKSurface.Create(info);
        surface.Canvas.Translate(1, 1);
        surface.Canvas.Scale(pixels);
        surface.Canvas.DrawPicture(picture.Picture);
        var image = surface.Snapshot();
        kept.Add((step, image));
        return image;
    }

    private static PictureFile? Read(string path)
    {
        try
        {
            return PictureFile.Read(path + PictureFile.Ending);
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Log.Exception(e, $"reading the part {path} of a figure");
            return null;
        }
    }
}
