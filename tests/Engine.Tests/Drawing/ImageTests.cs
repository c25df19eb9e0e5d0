/*
 * Checks how an image shows its sprite (proportions, partial fill, wrapped offsets, materials,
 * blurred copies) and how sprites are found by address. The drawing tests create an easel, put a
 * picture of four coloured squares in the middle with Add, and compare the four letters that
 * Corners reads around the centre. Corners redraws first, so a test can change the image and ask
 * again at once. Add isn't given a world, so the easel has to exist before it is called.
 */
using System.Numerics;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Tests.Drawing;

public class ImageTests
{
    [Fact]
    public void A_picture_is_upright_and_can_keep_its_proportions()
    {
        using var easel = new Easel();
        var image = Add(800, 400);
        Assert.Equal("R G B W", Corners(easel, 380, 180));
        image.KeepAspect = true;
        // The square picture shrinks to 400 by 400 inside the 800 by 400 image and ends at x =
        // 200, so 380 lies outside it and 180 inside.
        Assert.Equal("- - - -", Corners(easel, 380, 180));
        Assert.Equal("R G B W", Corners(easel, 180, 180));
        image.Sprite = null;
        Assert.Equal("- - - -", Corners(easel, 180, 180));
    }

    /// <summary>The colours of the upper left, upper right, lower left and lower right quarter; a dash is one that isn't shown.</summary>
    [Theory]
    [InlineData(FillDirection.LeftToRight, 0.5f, "R - B -")]
    [InlineData(FillDirection.RightToLeft, 0.5f, "- G - W")]
    [InlineData(FillDirection.BottomToTop, 0.5f, "- - B W")]
    [InlineData(FillDirection.TopToBottom, 0.5f, "R G - -")]
    [InlineData(FillDirection.Clockwise, 0.25f, "- G - -")]
    [InlineData(FillDirection.Counterclockwise, 0.5f, "R - B -")]
    [InlineData(FillDirection.Clockwise, 1, "R G B W")]
    [InlineData(FillDirection.Clockwise, 0, "- - - -")]
    [InlineData(FillDirection.LeftToRight, float.NaN, "- - - -")]
    public void A_filled_picture_shows_a_part(FillDirection direction, float amount, string shown)
    {
        using var easel = new Easel();
        var image = Add(400, 400);
        (image.Mode, image.FillDirection, image.FillAmount) = (ImageMode.Filled, direction, amount);
        // Round fills start at the top: a quarter clockwise covers just the upper right, half
        // counterclockwise the left side. An amount that is not a number shows nothing, like 0.
        Assert.Equal(shown, Corners(easel, 100, 100));
    }

    /// <summary>An offset of 0.5 upwards moves the upper half down; what leaves the image below comes in again above.</summary>
    [Theory]
    [InlineData(0.5f, 0, "G R W B")]
    [InlineData(0, 0.5f, "B W R G")]
    [InlineData(-1.5f, 7, "G R W B")]
    public void A_moved_texture_wraps_around(float x, float y, string shown)
    {
        using var easel = new Easel();
        var image = Add(400, 400);
        image.TextureOffset = new(x, y);
        // Whole turns don't count: -1.5 across looks like 0.5, and 7 upwards like 0, so the third
        // case equals the first.
        Assert.Equal(shown, Corners(easel, 100, 100));

        // Back to zero, so that only the offset of the material can cause the second shift.
        image.TextureOffset = Vector2.Zero;
        image.Material = new("scroll");
        image.Material.SetOffset(Material.MainTexture, new(x, y));
        Assert.Equal(shown, Corners(easel, 100, 100));
    }

    [Fact]
    public void Effects_change_colour_and_shape()
    {
        using var easel = new Easel();
        var image = Add(400, 400);
        image.Material = new("silhouette") { Tint = Color.Parse("#0000FF") };
        Assert.Equal("B B B B", Corners(easel, 100, 100));

        image.Material = new("rounded");
        image.CornerRadii = new(0, 200, 0, 0);
        // The second radius belongs to the upper left. Its arc has its centre in the middle of the
        // image, and (-190, 190) is about 269 away from there, beyond the radius of 200.
        Assert.Equal("- G B W", Corners(easel, 190, 190));
        // With this material an image without a sprite is a white shape, while the image without
        // sprite and material in the first test shows nothing.
        image.Sprite = null;
        Assert.Equal("- W W W", Corners(easel, 190, 190));
    }

    [Fact]
    public void A_snapshot_can_be_shown_and_blurred()
    {
        using var easel = new Easel();
        var image = Add(400, 400);
        using var snapshot = easel.World.Renderer.TakeSnapshot();
        using var soft = new DrawnTexture("soft", 54, 96);
        soft.CopyFrom(snapshot, new("blur") { Strength = 2 });
        image.Sprite = new(soft);
        // The snapshot holds the entire canvas, so it has to be shown at canvas size for the
        // squares to appear where they were.
        image.Placement.SizeDelta = new(1080, 1920);
        Assert.Equal("R G B W", Corners(easel, 100, 100));
        // This point is one pixel left of the border between red and green, where the blur mixes
        // the two.
        Assert.NotEqual("#FF0000", easel.At(-10, 100));
    }

    [Fact]
    public void Missing_and_broken_pictures_are_logged_once_and_replaced_by_a_mark()
    {
        var folder = Directory.CreateTempSubdirectory("tovlin-").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "sprites"));
        File.WriteAllText(Path.Combine(folder, "sprites", "broken.picture"), "no picture at all, but long enough to be one");
        using var world = new World(new() { AssetsFolder = folder });
        var told = new List<string>();
        Log.Written += Listen;
        foreach (var address in new[] { "nowhere", "broken", "nowhere", "broken", "../../secret" })
            Assert.Equal((null, world.Sprites.Missing), (world.Sprites.Find(address), world.Sprites.Get(address)));
        // The event outlives this test, so the listener has to be taken off again.
        Log.Written -= Listen;
        // Five addresses are each looked up by Find and by Get, yet there is one entry per
        // distinct address: three.
        Assert.Equal(3, told.Count);
        Assert.Contains("\"nowhere\" is missing", told[0]);
        Assert.Contains("\"broken\" can't be read", told[1]);
        Directory.Delete(folder, true);

        void Listen(LogEntry entry) => told.Add(entry.Text);
    }

    [Fact]
    public void The_build_keeps_the_size_and_the_slices_of_a_picture()
    {
        using var world = new World();
        var button = world.Sprites.Find("ui/button-ad");
        Assert.Equal((new Vector2(240, 132), new Slices(44, 44, 44, 54)), (button!.Size, button.Slices));
    }

    private static Image Add(float width, float height)
    {
        var image = new SceneObject("image").Add<Image>();
        image.Sprite = new(new Easel.Quarters());
        image.Placement.SizeDelta = new(width, height);
        return image;
    }

    private static string Corners(Easel easel, float x, float y)
    {
        // At reads from the last picture, so without a new one a changed image would be judged by
        // its old look.
        easel.Look();
        return string.Join(' ', Letter(-x, y), Letter(x, y), Letter(-x, -y), Letter(x, -y));

        // A blended colour becomes a question mark, which matches no expected string.
        char Letter(float px, float py) => easel.At(px, py) switch
        {
            "#FF0000" => 'R',
            "#00FF00" => 'G',
            "#0000FF" => 'B',
            "#FFFFFF" => 'W',
            "#000000" => '-',
            _ => '?',
        };
    }
}
