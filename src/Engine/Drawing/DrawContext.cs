using System.Numerics;
using SkiaSharp;

namespace Tovlin.Engine.Drawing;

/// <summary>
/// What a graphic draws with. The canvas is placed so that (0, 0) is the upper left corner of the graphic's rectangle,
/// y goes down and one unit is a canvas unit.
/// </summary>
/// <param name="Canvas">Leave its matrix and clip as they were.</param>
/// <param name="Size">Size of the rectangle in canvas units.</param>
/// <param name="Alpha">Opacity handed down by the groups above; multiply it in.</param>
/// <param name="PixelScale">Pixels on the screen in one unit, here and now.</param>
public readonly record struct DrawContext(SKCanvas Canvas, Vector2 Size, float Alpha, float PixelScale)
{
    /// <summary>The renderer's, always set.</summary>
    internal Painter Painter { get; init; } = null!;

    internal SKRect Whole => new(0, 0, Size.X, Size.Y);

    /// <summary>
    /// Draws a picture over a rectangle. The canvas may have been turned and scaled for it. Opacity of the groups is included.
    /// </summary>
    public void Draw(Sprite sprite, SKRect target, Color tint) =>
        Painter.Draw(Canvas, sprite, target, new(tint.WithAlpha(tint.A * Alpha)));

    public void Draw(Sprite sprite, SKRect target) => Draw(sprite, target, Color.White);
}
