/*
 * Checks in drawn pixels that a panel hides only what it really paints over. Each test lays a
 * white page of 1080 by 1920 units under a second panel, steps the world once and draws it into a
 * bitmap. The first reads a single pixel; the second compares whole pictures drawn over different
 * colors.
 */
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
        // The pill is 15 pixels high around row 240, so row 60 belongs to the page. It would not
        // be white if the huge corner made the pill count as covering more than its own area.
        Assert.Equal(SKColors.White, bitmap.GetPixel(135, 60));
    }

    [Theory]
    [InlineData(270)]
    [InlineData(360)]
    [InlineData(450)]
    public void Nothing_of_an_older_picture_shines_through_beside_a_large_panel(int width)
    {
        // The widths give whole heights of 480, 640 and 800. At 360 the notice is 338.67 pixels
        // high, so its edges fall inside pixels, where gaps may show.
        using var world = new World(new() { PixelSize = new(width, width * 16 / 9) });
        var page = new SceneObject("page").Add<Panel>();
        page.Look = new() { FaceTop = Color.White };
        page.Placement.SizeDelta = new(1080, 1920);
        var notice = new SceneObject("notice").Add<Panel>();
        notice.Look = new()
        {
            Edge = Color.Black,
            FaceTop = Color.White,
            Corner = 44,
            SideEdge = 5,
            TopEdge = 5,
            Lip = 12,
            Shadow = Color.Black.WithAlpha(0.3f),
            ShadowDrop = 10,
        };
        notice.Placement.SizeDelta = new(1008, 1016);
        world.Step();
        Draw(SKColors.Black);
        Assert.Equal(Draw(SKColors.Magenta), Draw(SKColors.Green));

        byte[] Draw(SKColor before)
        {
            using var bitmap = new SKBitmap(width, width * 16 / 9);
            using var canvas = new SKCanvas(bitmap);
            // A pixel that is not fully painted keeps some of this color, and then the magenta and
            // green pictures differ.
            canvas.Clear(before);
            world.Renderer.Draw(canvas);
            return bitmap.Bytes;
        }
    }
}
