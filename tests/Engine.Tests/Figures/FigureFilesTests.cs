/*
 * Renders the figures from the assets folder without a window and uses the log as the judge: a
 * missing picture or a broken animation doesn't have to throw, but an entry in the log fails the
 * test. The first test hands each folder to DrawAll, which goes through the outfits and then the
 * animations. The other two use the hero to check how often a breathing figure needs drawing, and
 * that a gesture's end leaves its pose alone.
 */
using System.Numerics;
using SkiaSharp;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Figures;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Tests.Figures;

/// <summary>Draws the real figures of the game, in all their outfits and animations.</summary>
public class FigureFilesTests
{
    [Fact]
    public void Every_figure_can_be_drawn_in_every_outfit_at_every_moment()
    {
        using var world = new World(new() { PixelSize = new(90, 160) });
        var log = new List<string>();
        // A named function, so that the very same handler can be taken off again. Log.Written is
        // static and would otherwise keep filling this list during later tests.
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
            // The picture is taken before the step, so five pictures show the start, the quarters
            // and the end: for 2 seconds, 0, 0.5, 1, 1.5 and 2.
            for (var i = 0; i <= 4; i++)
            {
                world.Renderer.TakeSnapshot().Dispose();
                figure.UpdateNow(animation.Seconds / 4);
            }
        }

        figure.Object.Destroy();
    }

    [Fact]
    public void A_breathing_figure_is_drawn_less_often_while_the_player_does_something_else()
    {
        using var world = new World(new() { PixelSize = new(540, 960) });
        var figure = new SceneObject("hero").Add<Figure>();
        figure.Placement.SizeDelta = new(600, 1200);
        (figure.Source, figure.Outfit, figure.Animation) = ("hero", "casual", "idle");
        var attended = CountPictures();
        world.IsInCorner = true;
        // The lower limit proves that the figure still breathes. If all 240 frames were drawn
        // before, 20 to 180 may be drawn now.
        Assert.InRange(CountPictures(), 20, attended * 3 / 4);

        int CountPictures()
        {
            using var surface = SKSurface.Create(new SKImageInfo(540, 960));
            var count = 0;
            for (var frame = 0; frame < 240; frame++)
            {
                world.Step();
                if (!world.NeedsDraw)
                    continue;
                world.Renderer.Draw(surface.Canvas);
                world.DrawDone();
                count++;
            }

            return count;
        }
    }

    [Fact]
    public void Ending_a_gesture_does_not_change_the_pose_of_the_idle_animation()
    {
        using var world = new World();
        var figure = new SceneObject("hero").Add<Figure>();
        figure.Placement.SizeDelta = new(600, 1200);
        figure.Source = "hero";
        figure.Play("idle", loop: true);
        world.Run(1.2);
        var head = figure.BonePosition("head");
        // "idle" plays on the default track. Track 1 is emptied without having played anything,
        // and this must not move the head by a tenth of a unit.
        figure.PlayNothing(track: 1);
        Assert.True(Vector2.Distance(head, figure.BonePosition("head")) < 0.1f);
    }
}
