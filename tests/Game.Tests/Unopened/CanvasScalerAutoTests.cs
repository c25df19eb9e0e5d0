/*
 * Runs CanvasScalerAuto for one frame in a window of each shape, then checks the fit, the mask and
 * the edges of two canvases.
 */
namespace Tovlin.Game.Tests.Unopened;

public class CanvasScalerAutoTests
{
    [Theory]
    [InlineData(1536, 2048, 0.75f, 192, true)]
    [InlineData(1080, 2400, 0, 5, false)]
    public void Only_a_wide_window_gets_empty_sides(float width, float height, float match, float side, bool isMasked)
    {
        using var world = new World(new() { PixelSize = new(width, height) });
        var (masked, plain) = (new SceneObject("masked"), new SceneObject("plain"));
        // The mask starts in the opposite state, so the check passes only if the scaler sets it.
        masked.Add<Mask>().Enabled = !isMasked;
        foreach (var canvas in new[] { masked, plain })
            canvas.Placement.Fill(5);
        new SceneObject("scaler").Add<CanvasScalerAuto>().Canvases = [plain.Placement, masked.Placement];
        world.Step();

        Assert.Equal(match, world.CanvasFit.Match!.Value, 3);
        Assert.Equal(isMasked, masked.Get<Mask>()!.Enabled);
        foreach (var canvas in new[] { masked.Placement, plain.Placement })
        {
            // The side replaces the inset of 5 (192, not 197), while top and bottom keep their 5.
            Assert.Equal((side, 5), (MathF.Round(canvas.OffsetMin.X, 2), canvas.OffsetMin.Y));
            Assert.Equal((-side, -5), (MathF.Round(canvas.OffsetMax.X, 2), canvas.OffsetMax.Y));
        }
    }
}
