using SkiaSharp;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing.Shaders;

namespace Tovlin.Engine.Drawing;

/// <summary>
/// A texture that other textures are copied into, directly or through a material. For effects in several steps, such as a background that
/// gets blurrier from frame to frame.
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

    /// <summary>Uses 16 bits per channel, so that many passes don't leave visible colour bands.</summary>
    public bool IsFloat { get; init; }

    /// <summary>Fills the texture with a copy of another one.</summary>
    public void CopyFrom(Texture source, Material? material = null)
    {
        if (source == this)
        {
            Log.Error($"{Name} can't be copied into itself; take two sheets in turns");
            return;
        }

        if (material is { HasProgram: true })
            Paint(canvas => new ShaderInputs(material, new(width, height), new(source)).Fill(canvas, new(0, 0, width, height)));
        else
            Paint(canvas => Paint(canvas, source, material));
    }

    /// <summary>Clears the texture and lets <paramref name="draw"/> draw on it.</summary>
    internal void Paint(Action<SKCanvas> draw)
    {
        surface ??= World.Current.Renderer.Rasters.CreateSurface(width, height, IsFloat);
        if (surface is null)
            return;
        Image?.Dispose();
        Image = null;
        surface.Canvas.Clear();
        using (new SKAutoCanvasRestore(surface.Canvas))
            draw(surface.Canvas);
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

    /// <summary>
    /// The strength of the blur in pixels, across and down. They differ for a copy of the screen, which is stretched to the window's shape
    /// afterwards and must then look equally soft in both directions.
    /// </summary>
    private (float Across, float Down) SoftnessOf(Material material)
    {
        if (material.Effect.PassValue.Length == 0)
            return (material.Strength / 2, material.Strength / 2);
        var world = World.Current;
        var share = (1 + world.Materials.GetFloat(ValueNames.IdOf(material.Effect.PassValue)) / 4) / 512;
        return (share * width * world.PixelSize.Y / world.PixelSize.X, share * height);
    }

    private void Prepare(SKCanvas canvas, SKPaint paint, Material material)
    {
        var kind = material.Effect.Kind;
        if (kind is EffectKind.Blur or EffectKind.WashOut or EffectKind.ZoomOut)
        {
            var (across, down) = SoftnessOf(material);
            paint.ImageFilter = SKImageFilter.CreateBlur(across, down, SKShaderTileMode.Clamp, null, new SKRect(0, 0, width, height));
        }

        if (kind == EffectKind.WashOut)
            paint.ColorFilter = SKColorFilter.CreateLighting(new(0xE8, 0xE8, 0xE8), new(0x17, 0x15, 0x12));
        else if (kind == EffectKind.ZoomOut)
            canvas.Scale(1.03f, 1.03f, width / 2f, height / 2f);
    }
}
