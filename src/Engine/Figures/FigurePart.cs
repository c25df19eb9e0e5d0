using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Figures;

/// <summary>A picture on its bone, with its current position and colour.</summary>
internal readonly record struct FigurePart(FigurePicture? Picture, Matrix3x2 Joint, Vector4 Color)
{
    public SKRect Area => Picture is null ? SKRect.Empty : Joint.ToSkia().MapRect(Picture.Area);

    /// <param name="figure">Converts from the figure to the screen.</param>
    public (SKImage Image, SKMatrix ToScreen)? FindPixels(SKMatrix figure, Painter painter) =>
        Picture?.FindPixels(figure.PreConcat(Joint.ToSkia()), painter);

    /// <summary>Draws the part. The canvas must already be transformed to the figure.</summary>
    public void Draw(in DrawContext context)
    {
        if (Picture is null)
            return;
        context.Canvas.Save();
        context.Canvas.Concat(Joint.ToSkia());
        Picture.Draw(context, Drawing.Color.FromVector(Color));
        context.Canvas.Restore();
    }
}
