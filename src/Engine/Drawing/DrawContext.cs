using System.Numerics;
using SkiaSharp;

namespace Tovlin.Engine.Drawing;

/// <summary>
/// What a graphic needs to draw itself. On the canvas, (0, 0) is the upper left corner of the graphic's rectangle, y goes down and one unit
/// is a canvas unit.
/// </summary>
/// <param name="Canvas">The canvas to draw on. Its matrix and clip must be the same afterwards.</param>
/// <param name="Size">Size of the rectangle in canvas units.</param>
/// <param name="Alpha">Opacity inherited from the groups above; the graphic multiplies its own by it.</param>
/// <param name="PixelScale">How many pixels of the screen one unit covers at the moment.</param>
public readonly record struct DrawContext(SKCanvas Canvas, Vector2 Size, float Alpha, float PixelScale)
{
    /// <summary>The renderer's painter; always set.</summary>
    internal Painter Painter { get; init; } = null!;

    internal SKRect Whole => new(0, 0, Size.X, Size.Y);

    /// <summary>
    /// Draws a picture over a rectangle, with the opacity of the groups. The caller may have rotated and scaled the canvas.
    /// </summary>
    public void Draw(Sprite sprite, SKRect target, Color tint) =>
        Painter.Draw(Canvas, sprite, target, new(tint.WithAlpha(tint.A * Alpha)));

    public void Draw(Sprite sprite, SKRect target) => Draw(sprite, target, Color.White);
}
