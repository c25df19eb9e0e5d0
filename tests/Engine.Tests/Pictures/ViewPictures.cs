/*
 * Turns each view template into a test case of its own and saves a picture of it, so that a
 * template that fails to load is reported by name.
 */
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Views;

namespace Tovlin.Engine.Tests.Pictures;

/// <summary>Every template with its sample data, to be looked at.</summary>
public class ViewPictures
{
    public static TheoryData<string> Names()
    {
        var views = Path.Combine(AppContext.BaseDirectory, "assets", "views");
        // A file `shop/Card.xml` becomes "shop/Card" on each system; sorting keeps the order of
        // the cases stable.
        return [.. Directory.GetFiles(views, "*.xml", SearchOption.AllDirectories)
            .Select(f => Path.ChangeExtension(Path.GetRelativePath(views, f), null).Replace('\\', '/'))
            .Order()];
    }

    [Theory]
    [Trait("Category", "Pictures")]
    [MemberData(nameof(Names))]
    public void View(string name)
    {
        using var world = new World();
        var ground = new SceneObject("ground").Add<Panel>();
        ground.Look = new() { FaceTop = world.Views.Theme.Colors["night-text"] };
        ground.Placement.Fill();
        // Uses a library made for pictures in place of `world.Views`, which only lends its theme
        // colour above.
        new ViewLibrary(world, isForPictures: true).Create(name);
        world.Step();
        world.Save("view-" + name.Replace('/', '-'));
    }
}
