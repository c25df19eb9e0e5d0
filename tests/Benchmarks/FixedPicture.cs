using SkiaSharp;
using Tovlin.Engine.Typography;

namespace Tovlin.Benchmarks;

/// <summary>
/// A picture that never changes and needs the same kinds of drawing as the game's screens: images, panels and lines of text. How long a
/// machine takes to draw it is the unit of all other times.
/// </summary>
/// <param name="gl">If given, the picture is drawn by OpenGL as well as in memory, because the measured frames need both.</param>
sealed class FixedPicture(GlCanvas? gl = null) : IDisposable
{
    private const int Width = 1080;
    private const int Height = 1920;

    private readonly SKSurface memory = SKSurface.Create(new SKImageInfo(Width / 2, Height / 2));
    private readonly SKImage image = Paint(300);
    private readonly SKFont font = new(InterFont.Face(600).Typeface, 34) { Subpixel = true };
    private readonly SKPaint text = new() { Color = SKColors.Black, IsAntialias = true };
    private readonly SKPaint edge = new() { Color = SKColors.Indigo, IsAntialias = true, IsStroke = true, StrokeWidth = 6 };
    private readonly SKPaint panel = new()
    {
        IsAntialias = true,
        Shader = SKShader.CreateLinearGradient(default, new(0, Height), [SKColors.Ivory, SKColors.Orchid], SKShaderTileMode.Clamp),
    };

    public void Draw()
    {
        Draw(memory.Canvas);
        if (gl is null)
            return;
        Draw(gl.Canvas);
        gl.Finish();
    }

    public void Dispose()
    {
        memory.Dispose();
        image.Dispose();
        font.Dispose();
        text.Dispose();
        edge.Dispose();
        panel.Dispose();
    }

    private static SKImage Paint(int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        using var paint = new SKPaint { IsAntialias = true };
        for (var i = 0; i < 12; i++)
        {
            paint.Color = SKColor.FromHsl(i * 30, 70, 60, 160);
            surface.Canvas.DrawCircle(size / 2f, size / 2f, size * (12 - i) / 24f, paint);
        }

        return surface.Snapshot();
    }

    private void Draw(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Scale(canvas.DeviceClipBounds.Width / (float)Width);
        canvas.DrawRect(0, 0, Width, Height, panel);
        for (var i = 0; i < 3; i++)
            DrawImage(0, i * 500, Width);
        for (var i = 0; i < 40; i++)
        {
            var (x, y) = (20 + i % 4 * 260, 20 + i / 4 * 190);
            canvas.DrawRoundRect(x, y, 240, 170, 30, 30, panel);
            canvas.DrawRoundRect(x, y, 240, 170, 30, 30, edge);
            DrawImage(x + 60, y, 120);
            canvas.DrawText($"Line {i} of text", x + 12, y + 150, SKTextAlign.Left, font, text);
        }

        canvas.Restore();

        void DrawImage(float x, float y, float size) =>
            canvas.DrawImage(image, SKRect.Create(x, y, size, size), new SKSamplingOptions(SKFilterMode.Linear));
    }
}
