using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Tests.Drawing;

/// <summary>Draws a world at a tenth of its size and reads colours from the picture. Points are in canvas units, with y upwards.</summary>
internal sealed class Easel : IDisposable
{
    private SKBitmap? seen;

    public Easel() => World.Renderer.Background = Color.Black;

    public World World { get; } = new(new() { PixelSize = new(108, 192) });

    public static Panel Box(string color, float x = 0, float y = 0, float width = 400, float height = 400, SceneObject? parent = null)
    {
        var box = new SceneObject(color, parent).Add<Panel>();
        box.Look = new() { FaceTop = Color.Parse(color) };
        box.Placement.SizeDelta = new(width, height);
        box.Placement.AnchoredPosition = new(x, y);
        return box;
    }

    /// <summary>Draws the scene as it is now; <see cref="At"/> reads from this picture until the next call.</summary>
    public Easel Look()
    {
        seen?.Dispose();
        using var snapshot = World.Renderer.TakeSnapshot();
        seen = SKBitmap.Decode(snapshot.ToPng());
        return this;
    }

    /// <summary>The colour at a point, as #RRGGBB.</summary>
    public string At(float x, float y)
    {
        if (seen is null)
            Look();
        var pixel = World.CanvasToPixel(new Vector2(x, y));
        var color = seen!.GetPixel((int)pixel.X, (int)(World.PixelSize.Y - pixel.Y));
        return $"#{color.Red:X2}{color.Green:X2}{color.Blue:X2}";
    }

    public void Dispose()
    {
        seen?.Dispose();
        World.Dispose();
    }

    /// <summary>A picture of four squares: red and green above, blue and white below.</summary>
    internal sealed class Quarters : VectorTexture
    {
        public override float Width => 200;

        public override float Height => 200;

        public override void Paint(SKCanvas canvas)
        {
            Quarter(0, 0, SKColors.Red);
            Quarter(100, 0, SKColors.Lime);
            Quarter(0, 100, SKColors.Blue);
            Quarter(100, 100, SKColors.White);

            void Quarter(float x, float y, SKColor color)
            {
                using var paint = new SKPaint { Color = color };
                canvas.DrawRect(x, y, 100, 100, paint);
            }
        }
    }
}
