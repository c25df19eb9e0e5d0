/*
 * Checks what the renderer puts on the canvas and how often: stacking order, group fading, masks,
 * the sides of wide windows, failing graphics, and when frames and rasters are made. Tests set up
 * boxes or images in an easel's world and read colours at canvas points, with the origin in the
 * middle and ten units to a pixel at the easel's first size. The first reading draws the scene by
 * itself; after a later change Look has to be called, or the old picture is read again.
 */
using SkiaSharp;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Tests.Drawing;

public class RendererTests
{
    private const string Red = "#FF0000";
    private const string Green = "#00FF00";
    private const string Blue = "#0000FF";
    /// <summary>
    /// The easel's background is black, so this means that no graphic covers the point.
    /// </summary>
    private const string Nothing = "#000000";

    [Fact]
    public void Later_siblings_lie_over_earlier_ones_and_children_over_their_parents()
    {
        using var easel = new Easel();
        var red = Easel.Box(Red);
        var green = Easel.Box(Green, parent: red.Object);
        var blue = Easel.Box(Blue, 100);
        // Red and its child green span -200 to 200, blue -100 to 300. At -150 the child hides its
        // parent; at 0 the later sibling hides both.
        Assert.Equal((Green, Blue), (easel.At(-150, 0), easel.At(0, 0)));

        red.Object.MoveLast();
        // Red takes its child along to the front, and blue is left only where it sticks out, from
        // 200 to 300. Look stands in the first reading because the tuple is evaluated from left to
        // right.
        Assert.Equal((Green, Blue), (easel.Look().At(0, 0), easel.At(250, 0)));

        green.Object.SetActive(false);
        Assert.Equal(Red, easel.Look().At(0, 0));
        red.IsVisible = false;
        Assert.Equal(Blue, easel.Look().At(0, 0));
        blue.Alpha = 0;
        Assert.Equal(Nothing, easel.Look().At(0, 0));
    }

    [Theory]
    [InlineData(0, "#800000", "overlapping parts fade as one")]
    [InlineData(400, "#000080", "parts that lie apart")]
    public void A_group_fades_as_a_whole(float redAt, string atMiddle, string why)
    {
        using var easel = new Easel();
        var group = new SceneObject("group").Add<Group>();
        Easel.Box(Blue, parent: group.Object);
        Easel.Box(Red, redAt, width: 300, parent: group.Object);
        group.Alpha = 0.5f;
        // If each part faded alone, half of the blue would shine through the red and give about
        // #800040. At 400 the red box starts at 250, clear of the blue one that ends at 200.
        Assert.True(atMiddle == easel.At(0, 0), why);
        group.Alpha = 0;
        Assert.Equal(Nothing, easel.Look().At(0, 0));
    }

    [Fact]
    public void A_mask_cuts_children_off_at_its_round_corners()
    {
        using var easel = new Easel();
        var mask = new SceneObject("mask").Add<Mask>();
        mask.Placement.SizeDelta = new(400, 400);
        mask.CornerRadius = 150;
        Easel.Box(Red, 300, width: 1000, parent: mask.Object);
        Easel.Box(Blue, 0, 600, parent: new SceneObject("beside"));
        // The mask ends at 200, which cuts the red box at 220. The corner's arc has its centre at
        // (50, 50), and (180, 180) is about 184 away from it, more than the radius of 150. Blue
        // has another parent and isn't cut.
        Assert.Equal((Red, Nothing, Nothing, Blue), (easel.At(180, 0), easel.At(220, 0), easel.At(180, 180), easel.At(0, 600)));

        mask.Enabled = false;
        Assert.Equal((Red, Red), (easel.Look().At(220, 0), easel.At(180, 180)));
    }

    [Fact]
    public void A_graphic_that_is_not_maskable_reaches_beyond_the_mask()
    {
        using var easel = new Easel();
        var mask = new SceneObject("mask").Add<Mask>();
        mask.Placement.SizeDelta = new(400, 400);
        Easel.Box(Red, 300, width: 1000, parent: mask.Object).Maskable = false;
        Assert.Equal((Red, Red), (easel.At(180, 0), easel.At(220, 0)));
    }

    /// <summary>Hardly any window is exactly 9:16, so most have empty sides.</summary>
    [Fact]
    public void In_a_window_with_empty_sides_nothing_shows_beside_the_scene_and_nothing_is_drawn_below_a_page()
    {
        using var easel = new Easel();
        easel.World.PixelSize = new(140, 192);
        var hidden = new SceneObject("hidden").Add<Failing>();
        hidden.Maskable = false;
        Easel.Box(Red, width: 3000, height: 3000);
        // The scene is 108 of the 140 pixels wide and ends at 540 units, so 560 lies in the empty
        // side although the red box reaches to 1500.
        Assert.Equal((Red, Nothing), (easel.At(520, 0), easel.At(560, 0)));
        // Failing throws whenever it is drawn, so no failure proves that the renderer skipped what
        // the red box covers.
        Assert.False(hidden.HasFailed);
    }

    [Fact]
    public void A_failing_graphic_is_logged_once_and_the_others_are_drawn()
    {
        using var easel = new Easel();
        var told = new List<string>();
        Log.Written += Listen;
        new SceneObject("broken").Add<Failing>();
        Easel.Box(Red);
        Assert.Equal(Red, easel.At(0, 0));
        // The scene is drawn a second time here, and the log must still hold one entry.
        Assert.Equal(Red, easel.Look().At(0, 0));
        Log.Written -= Listen;
        Assert.Equal(["drawing Failing on broken: no paint left"], told);

        void Listen(LogEntry entry) => told.Add(entry.Text);
    }

    [Fact]
    public void A_graphic_that_stops_moving_is_drawn_once_more_and_then_not_again()
    {
        using var easel = new Easel();
        using var window = SKSurface.Create(new SKImageInfo(108, 192));
        var box = Easel.Box(Red);
        Assert.Equal(2, FramesUntilCalm());
        Assert.Equal(0, FramesUntilCalm());
        box.Placement.AnchoredPosition = new(3, 3);
        Assert.Equal(2, FramesUntilCalm());

        int FramesUntilCalm()
        {
            var frames = 0;
            // Step comes before each check, and DrawDone tells the world that its frame was drawn.
            // The limit of 10 ends the loop if the scene never comes to rest.
            for (easel.World.Step(); easel.World.NeedsDraw && frames < 10; easel.World.Step())
            {
                easel.World.Renderer.Draw(window.Canvas);
                easel.World.DrawDone();
                frames++;
            }

            return frames;
        }
    }

    [Fact]
    public void A_large_picture_is_rendered_before_its_loading_ends()
    {
        using var easel = new Easel();
        using var window = SKSurface.Create(new SKImageInfo(1080, 1920));
        easel.World.PixelSize = new(1080, 1920);
        easel.World.Renderer.Draw(window.Canvas);
        var home = easel.World.Assets.Load<Sprite>("homes/villa");
        for (var i = 0; i < 5 && !home.IsDone; i++)
            easel.World.Step();
        // No frame has shown the picture yet, but its raster is there, as wide as the window.
        Assert.Equal([1080], ((VectorTexture)home.Result!.Texture).Rasters.Select(r => r.Width));
    }

    [Fact]
    public void The_wallpaper_covers_the_sides_of_a_wide_window_and_nothing_between_them()
    {
        using var easel = new Easel();
        easel.World.PixelSize = new(400, 192);
        var wallpaper = new Easel.Quarters();
        easel.World.Renderer.Wallpaper = new(wallpaper);
        // The scene covers -540 to 540, so 520 shows its background. Height 0 falls on the first
        // pixel row of the lower half, where the wallpaper is blue on the left and white on the
        // right.
        Assert.Equal(("#0000FF", Nothing, "#FFFFFF"), (easel.At(-560, 0), easel.At(520, 0), easel.At(560, 0)));

        // The wallpaper is painted once and kept. Painting it in every frame would cost more than the scene.
        Assert.Single(wallpaper.Rasters);
    }

    /// <summary>At most window sizes the edges of graphics fall between pixels.</summary>
    [Theory]
    [InlineData(101)]
    [InlineData(487)]
    public void Neighbouring_graphics_touch_without_a_gap(int windowWidth)
    {
        using var easel = new Easel();
        easel.World.PixelSize = new(windowWidth, windowWidth * 2);
        const int Count = 7;
        // Seven graphics share 101 pixels, about 14.43 each, so the borders between them fall
        // inside pixels.
        var width = easel.World.CanvasSize.X / Count;
        for (var i = 0; i < Count; i++)
        {
            Easel.Box(Red, (i - Count / 2) * width, 200, width);
            var image = new SceneObject("image").Add<Image>();
            image.Sprite = new(new Easel.Quarters());
            image.Placement.SizeDelta = new(width, 400);
            image.Placement.AnchoredPosition = new((i - Count / 2) * width, -200);
        }

        for (var x = 0; x < windowWidth; x++)
        {
            // The middle of the pixel is used, so that rounding on the way back can't lead to its
            // neighbour.
            var point = easel.World.PixelToCanvas(new(x + 0.5f, 0)).X;
            // Two soft edges in one pixel would let some of the black background through, and the
            // red would no longer be pure.
            Assert.Equal(Red, easel.At(point, 200));
            Assert.NotEqual(Nothing, easel.At(point, -200));
        }
    }

    [Fact]
    public void The_canvas_is_left_as_it_was_and_may_be_scaled()
    {
        using var easel = new Easel();
        using var window = SKSurface.Create(new SKImageInfo(216, 384));
        Easel.Box(Red, 300, 600);
        window.Canvas.Scale(2);
        var before = (window.Canvas.TotalMatrix, window.Canvas.SaveCount);
        easel.World.Renderer.Draw(window.Canvas);
        // A save without its restore would show as a higher count.
        Assert.Equal(before, (window.Canvas.TotalMatrix, window.Canvas.SaveCount));
        using var pixels = SKBitmap.FromImage(window.Snapshot());
        // On 108 by 192 pixels the box's centre is at (84, 36); the canvas scale of 2 doubles
        // that.
        Assert.Equal(SKColors.Red, pixels.GetPixel(168, 72));
    }

    private sealed class Failing : Graphic
    {
        protected internal override void Draw(in DrawContext context)
        {
            // The canvas is left saved and clipped to nothing when the exception flies. A box
            // drawn afterwards appears only if the renderer restores the canvas itself.
            context.Canvas.Save();
            context.Canvas.ClipRect(SKRect.Empty);
            throw new InvalidOperationException("no paint left");
        }
    }
}
