using SkiaSharp;

namespace Tovlin.Engine.Drawing;

/// <summary>Draws the scene of a world.</summary>
public sealed class Renderer(World world) : IDisposable
{
    public void Draw(SKCanvas canvas) => canvas.Clear(new SKColor((uint)world.Root.Children.Count | 0xFF000000));

    public void Dispose()
    {
    }
}
