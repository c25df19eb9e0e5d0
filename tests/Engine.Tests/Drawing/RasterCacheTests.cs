/*
 * Checks which rasters of a vector picture are kept, at what size they are rendered and when a
 * sharper one follows. The first two tests call the cache directly and read the result from the
 * picture's own list of rasters. The last one draws through a world, because the sharp raster
 * arrives between frames.
 */
using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Tests.Drawing;

public class RasterCacheTests
{
    private static readonly Vector2 Calm = new(200, 200);

    [Fact]
    public void The_cache_drops_pictures_unused_for_longest_but_none_that_the_frame_needs()
    {
        // Room for four rasters of 200 by 200 pixels at 4 bytes each.
        using var cache = new RasterCache { Budget = 4 * 200 * 200 * 4 };
        var pictures = Enumerable.Range(0, 8).Select(_ => new Easel.Quarters()).ToArray();
        for (var frame = 0; frame < 8; frame++)
            Show(pictures[0], pictures[frame]);
        Assert.True(cache.Bytes <= cache.Budget);
        // Picture 0 is shown in each frame and stays. Frame 4 brings a fifth raster, so 1 goes;
        // frames 5 to 7 push out 2, 3 and 4.
        Assert.Equal([1, 0, 0, 0, 0, 1, 1, 1], pictures.Select(p => p.Rasters.Count));

        Show(pictures);
        // One frame needs all eight, so they stay although they take twice the budget.
        Assert.Equal(8, cache.Count);

        void Show(params Easel.Quarters[] shown)
        {
            cache.Begin(null);
            foreach (var picture in shown)
                Assert.NotNull(cache.Find(picture, Calm, Calm, Fit.Exact));
            cache.End();
        }
    }

    /// <summary>While a window pops up, its pictures have many sizes. Only those in which they rest are worth a new raster.</summary>
    [Fact]
    public void A_growing_picture_is_rendered_once_and_again_when_it_stands_still()
    {
        using var cache = new RasterCache();
        var picture = new Easel.Quarters();
        for (var size = 1; size < 210; size += 4)
            cache.Find(picture, new(size), Calm, Fit.Moving);
        // The sizes run from 1 to 209, yet the one raster has the size at rest, even for 205 and
        // 209.
        Assert.Equal([200], picture.Rasters.Select(r => r.Width));
        cache.Find(picture, new(170), Calm, Fit.Exact);
        Assert.Equal([200, 170], picture.Rasters.Select(r => r.Width));
        for (var size = 190; size < 200; size++)
            cache.Find(picture, new(size), Calm, Fit.Stepped);
        // Sizes from 190 to 199 make do with the raster of 200.
        Assert.Equal(2, picture.Rasters.Count);
    }

    [Fact]
    public void A_large_picture_is_blurry_in_the_frame_in_which_it_appears_and_sharp_soon_after()
    {
        using var world = new World(new() { IsManual = false });
        using var surface = SKSurface.Create(new SKImageInfo(1080, 1920));
        using var recorder = new SKPictureRecorder();
        new Easel.Quarters().Paint(recorder.BeginRecording(new(0, 0, 200, 200)));
        var picture = new PictureTexture(new(200, 200, [0, 0, 0, 0], recorder.EndRecording()));
        var image = new SceneObject("backdrop").Add<Image>();
        (image.Sprite, image.Placement.SizeDelta) = (new(picture), new(800));

        Show();
        Assert.InRange(picture.Rasters.Max(raster => raster.Width), 1, 200);
        Show();
        world.Flows.Finish(TimeSpan.FromMinutes(1));
        // The scene itself hasn't changed, but without another frame the blurry picture would stay
        // on the screen.
        Assert.True(world.NeedsDraw);
        Show();
        world.Flows.Finish(TimeSpan.FromMinutes(1));
        Assert.Contains(picture.Rasters, raster => raster.Width == 800);

        void Show()
        {
            world.Renderer.Draw(surface.Canvas);
            world.DrawDone();
        }
    }
}
