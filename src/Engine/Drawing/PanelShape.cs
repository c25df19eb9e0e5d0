using SkiaSharp;

namespace Tovlin.Engine.Drawing;

/// <summary>
/// The picture of a panel with a given look and height, as narrow as its corners allow. Its middle is stretched to any width, so all
/// buttons of a kind share one small picture.
/// </summary>
internal sealed class PanelShape(PanelKey key) : VectorTexture
{
    /// <summary>Space around the panel for its shadow.</summary>
    public float Margin { get; } = key.Look.Shadow.A > 0 ? MathF.Ceiling(key.Look.ShadowBlur + MathF.Abs(key.Look.ShadowDrop)) : 0;

    public Slices Slices => new(Margin + key.Strip, Height / 2, Margin + key.Strip, Height / 2 - 1);

    public override float Width => key.Width + 2 * Margin;

    public override float Height => key.Height + 2 * Margin;

    public override void Paint(SKCanvas canvas)
    {
        canvas.Translate(Margin, Margin);
        key.Paint(canvas);
    }
}
