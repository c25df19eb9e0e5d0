using SkiaSharp;
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Figures;

/// <summary>
/// A figure in a pose that comes again and again, as one picture. Without graphics hardware turned parts are by far the dearest
/// thing on a screen that rests.
/// </summary>
internal sealed class FigureMoment(FigurePart[] parts, SKMatrix place, SKRect reach, Painter painter) : VectorTexture
{
    /// <summary>The pixels of the window that it covers.</summary>
    public SKRectI Area { get; } = SKRectI.Inflate(SKRectI.Ceiling(place.MapRect(reach), outwards: true), 1, 1);

    public override float Width => Area.Width;

    public override float Height => Area.Height;

    public bool Shows(FigurePart[] others, in SKMatrix at) => place == at && parts.AsSpan().SequenceEqual(others);

    public override void Paint(SKCanvas canvas)
    {
        canvas.Translate(-Area.Left, -Area.Top);
        canvas.Concat(place);
        var context = new DrawContext(canvas, new(Width, Height), 1, 1) { Painter = painter };

        // This picture is kept, so no blurry stand-in may get into it.
        var order = painter.Rasters.Order;
        painter.Rasters.Order = null;
        foreach (var part in parts)
            part.Draw(context);
        painter.Rasters.Order = order;
    }
}
