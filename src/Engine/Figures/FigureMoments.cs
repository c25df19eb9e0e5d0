using SkiaSharp;
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Figures;

/// <summary>
/// Keeps a figure's slow loops as whole pictures, one for each pose. Without graphics hardware turned parts are by far the dearest
/// thing on a screen that rests. They lie apart from the <see cref="RasterCache"/>, where a minute of breathing would push out the
/// pictures of the windows.
/// </summary>
internal sealed class FigureMoments
{
    /// <summary>The longest slow loops have about sixty.</summary>
    private const int Most = 100;

    /// <summary>Pixels of one picture. Larger ones, in a very large window, would take hundreds of megabytes and save little.</summary>
    private const int Largest = 200_000;

    private readonly Queue<(FigurePart[] Parts, SKImage Image)> kept = [];
    private SKMatrix place;

    /// <summary>Puts the parts down as one picture, which is painted when they are first seen so.</summary>
    /// <param name="context">Its canvas has been brought to the figure.</param>
    /// <param name="parts">From back to front.</param>
    /// <param name="reach">What they cover.</param>
    /// <returns>False when they must be drawn one by one.</returns>
    public bool Draw(in DrawContext context, FigurePart[] parts, SKRect reach)
    {
        var (canvas, matrix) = (context.Canvas, context.Canvas.TotalMatrix);
        if (matrix != place)
            Clear();
        place = matrix;
        var area = SKRectI.Inflate(SKRectI.Ceiling(matrix.MapRect(reach), outwards: true), 1, 1);
        if ((long)area.Width * area.Height > Largest)
            return false;
        if ((Find(parts) ?? Paint(context, parts, area)) is not { } image)
            return false;
        canvas.ResetMatrix();
        canvas.DrawImage(image, area.Left, area.Top, SKSamplingOptions.Default);
        canvas.SetMatrix(matrix);
        return true;
    }

    public void Clear()
    {
        while (kept.TryDequeue(out var oldest))
            oldest.Image.Dispose();
    }

    private SKImage? Find(FigurePart[] parts)
    {
        foreach (var (known, image) in kept)
        {
            if (known.AsSpan().SequenceEqual(parts))
                return image;
        }

        return null;
    }

    private SKImage? Paint(in DrawContext context, FigurePart[] parts, SKRectI area)
    {
        var rasters = context.Painter.Rasters;
        using var surface = rasters.CreateSurface(area.Width, area.Height);
        if (surface is null)
            return null;
        surface.Canvas.Translate(-area.Left, -area.Top);
        surface.Canvas.Concat(place);

        // This picture stays, so no blurry stand-in for a part may get into it.
        var order = rasters.Order;
        rasters.Order = null;
        foreach (var part in parts)
            part.Draw(context with { Canvas = surface.Canvas, Alpha = 1 });
        rasters.Order = order;

        if (kept.Count == Most)
            kept.Dequeue().Image.Dispose();
        var image = surface.Snapshot();
        kept.Enqueue(([.. parts], image));
        return image;
    }
}
