using SkiaSharp;

namespace Tovlin.Engine.Drawing;

/// <summary>
/// A panel of one look and height, as narrow as its corners allow. Panels of any width are stretched out of it, so all buttons
/// of a kind share one small picture.
/// </summary>
internal sealed class PanelShape(PanelKey key) : VectorTexture
{
    /// <summary>Room round the panel for its shadow.</summary>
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
