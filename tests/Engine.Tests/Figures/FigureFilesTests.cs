using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Figures;
using Tovlin.Engine.Scenes;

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
}
