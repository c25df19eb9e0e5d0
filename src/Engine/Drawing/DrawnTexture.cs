using SkiaSharp;
using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Drawing;

/// <summary>
/// A sheet of pixels that other textures are copied into, plain or through a material: for effects that take several steps,
/// like a background that grows softer from frame to frame.
/// </summary>
public sealed class DrawnTexture : PixelTexture
{
    private readonly int width;
    private readonly int height;
    private SKSurface? surface;

    public DrawnTexture(string name, int width, int height)
        : base(null) => (Name, this.width, this.height) = (name, Math.Max(1, width), Math.Max(1, height));

    public override float Width => width;

    public override float Height => height;

    /// <summary>Covers the whole sheet with another texture.</summary>
    public void CopyFrom(Texture source, Material? material = null)
    {
        if (source == this)
        {
            Log.Error($"{Name} can't be copied into itself; take two sheets in turns");
            return;
        }

        surface ??= World.Current.Renderer.Rasters.CreateSurface(width, height);
        if (surface is null)
            return;
        Image?.Dispose();
        surface.Canvas.Clear();
        surface.Canvas.Save();
        Paint(surface.Canvas, source, material);
        surface.Canvas.Restore();
        Image = surface.Snapshot();
        Blurred = null;
        World.Current.RequestDraw();
    }

    protected override void Dispose(bool isDisposing)
    {
        surface?.Dispose();
        surface = null;
        base.Dispose(isDisposing);
    }

    private void Paint(SKCanvas canvas, Texture source, Material? material)
    {
        using var paint = new SKPaint();
        if (material is not null)
            Prepare(canvas, paint, material);
        if (source is PixelTexture { Image: { } image })
        {
            canvas.DrawImage(image, new SKRect(0, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear), paint);
        }
        else if (source is VectorTexture vector)
        {
            canvas.SaveLayer(paint);
            canvas.Scale(width / vector.Width, height / vector.Height);
            vector.Paint(canvas);
            canvas.Restore();
        }
    }

    private void Prepare(SKCanvas canvas, SKPaint paint, Material material)
    {
        var kind = material.Effect.Kind;
        if (kind is EffectKind.Blur or EffectKind.WashOut or EffectKind.ZoomOut)
        {
            var softness = material.Strength / 2;
            paint.ImageFilter = SKImageFilter.CreateBlur(softness, softness, SKShaderTileMode.Clamp, null, new SKRect(0, 0, width, height));
        }

        if (kind == EffectKind.WashOut)
            paint.ColorFilter = SKColorFilter.CreateLighting(new(0xE8, 0xE8, 0xE8), new(0x17, 0x15, 0x12));
        else if (kind == EffectKind.ZoomOut)
            canvas.Scale(1.03f, 1.03f, width / 2f, height / 2f);
    }
}
