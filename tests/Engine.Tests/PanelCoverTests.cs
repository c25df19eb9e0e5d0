using SkiaSharp;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Tests;

public class PanelCoverTests
{
    [Fact]
    public void A_pill_hides_nothing_above_or_below_itself()
    {
        using var world = new World(new() { PixelSize = new(270, 480) });
        var page = new SceneObject("page").Add<Panel>();
        page.Look = new() { FaceTop = Color.White };
        page.Placement.SizeDelta = new(1080, 1920);
        var pill = new SceneObject("pill").Add<Panel>();
        pill.Look = page.Look with { Corner = 10000 };
        pill.Placement.SizeDelta = new(300, 60);
        world.Step();

        using var bitmap = new SKBitmap(270, 480);
        using (var canvas = new SKCanvas(bitmap))
            world.Renderer.Draw(canvas);
        Assert.Equal(SKColors.White, bitmap.GetPixel(135, 60));
    }
}
