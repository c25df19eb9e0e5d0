using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Figures;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Tests.Drawing;

namespace Tovlin.Engine.Tests.Figures;

/// <summary>The figures of the game: every file is whole, and every outfit can do everything.</summary>
public class FigureFilesTests
{
    [Fact]
    public void Every_figure_can_be_drawn_in_every_outfit_at_every_moment()
    {
        using var world = new World(new() { PixelSize = new(90, 160) });
        var log = new List<string>();
        void Listen(LogEntry entry) => log.Add(entry.Text);
        Log.Written += Listen;
        var folder = Path.Combine(world.Options.AssetsFolder, "figures");
        var names = Directory.GetDirectories(folder).Select(f => Path.GetFileName(f)!).ToList();
        Assert.Contains("hero", names);
        foreach (var name in names)
            DrawAll(world, name);
        Log.Written -= Listen;
        Assert.Empty(log);
    }

    private static void DrawAll(World world, string name)
    {
        var figure = new SceneObject(name).Add<Figure>();
        figure.Source = name;
        foreach (var outfit in figure.Data!.Skins.Keys)
        {
            figure.Outfit = outfit;
            world.Renderer.TakeSnapshot().Dispose();
        }

        foreach (var animation in figure.Data.Animations.Values)
        {
            figure.Play(animation.Name);
            for (var i = 0; i <= 4; i++)
            {
                world.Renderer.TakeSnapshot().Dispose();
                figure.UpdateNow(animation.Seconds / 4);
            }
        }

        figure.Object.Destroy();
    }

    /// <summary>A resting figure is put down as one picture that was made when the pose was last seen.</summary>
    [Fact]
    public void A_pose_that_comes_again_looks_as_if_it_were_drawn_anew()
    {
        using var world = new World(new() { PixelSize = new(270, 480) });
        var figure = new SceneObject("hero").Add<Figure>();
        figure.Placement.SizeDelta = new(600, 1200);
        figure.Source = "hero";
        figure.Play("idle", loop: true);
        foreach (var outfit in new[] { "casual", "casual", "casual happy", "space", "casual" })
        {
            figure.Outfit = outfit;
            figure.Placement.AnchoredPosition += new Vector2(5.3f, 0.7f);
            for (var second = 0; second < 10; second++)
            {
                world.Run(1);
                using var kept = Draw(Color.White);

                // A breath of opacity is enough to have every part drawn by itself.
                using var anew = Draw(Color.White.WithAlpha(0.999f));
                var differences = kept.GetPixelSpan().ToArray().Zip(anew.GetPixelSpan().ToArray(), (a, b) => Math.Abs(a - b)).ToArray();
                Assert.True(differences.Average() < 0.1 && differences.Max() < 40, $"{outfit}: {differences.Average()}, {differences.Max()}");
            }
        }

        SKBitmap Draw(Color color)
        {
            figure.Color = color;
            var pixels = new SKBitmap(270, 480);
            using var canvas = new SKCanvas(pixels);
            for (var time = 0; time < 2; time++)
                world.Renderer.Draw(canvas);
            return pixels;
        }
    }

    [Fact]
    public void A_minute_of_breathing_pushes_out_no_picture_of_a_closed_window()
    {
        using var world = new World(new() { PixelSize = new(270, 480) });
        using var surface = SKSurface.Create(new SKImageInfo(270, 480));
        var (picture, window) = (new Easel.Quarters(), new SceneObject("window").Add<Image>());
        window.Sprite = new(picture);
        world.Renderer.Draw(surface.Canvas);
        window.Object.Destroy();
        var figure = new SceneObject("hero").Add<Figure>();
        figure.Placement.SizeDelta = new(900, 1900);
        (figure.Source, figure.Outfit, figure.Animation) = ("hero", "casual", "idle");
        for (var time = 0; time < 600; time++)
        {
            world.Step(0.1);
            world.Renderer.Draw(surface.Canvas);
        }

        Assert.NotEmpty(picture.Rasters);
    }

    [Fact]
    public void The_end_of_a_gesture_leaves_the_breath_as_it_is()
    {
        using var world = new World();
        var figure = new SceneObject("hero").Add<Figure>();
        figure.Placement.SizeDelta = new(600, 1200);
        figure.Source = "hero";
        figure.Play("idle", loop: true);
        world.Run(1.2);
        var head = figure.BonePosition("head");
        figure.PlayNothing(track: 1);
        Assert.True(Vector2.Distance(head, figure.BonePosition("head")) < 0.1f);
    }
}
