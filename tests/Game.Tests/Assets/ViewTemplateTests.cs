using Tovlin.App;
using Tovlin.Engine;
using Tovlin.Engine.Views;
using Tovlin.Game.Tests.Support;

namespace Tovlin.Game.Tests.Assets;

public class ViewTemplateTests
{
    [Fact]
    public void Every_template_is_whole_and_fits_its_class()
    {
        using var world = new World();
        world.Views.Register(typeof(GameApi).Assembly);
        Findings.AssertNone(world.Views.Check());
    }

    [Fact]
    public void The_scene_has_its_layers_in_their_drawing_order()
    {
        using var world = new World();
        world.Views.Register(typeof(GameApi).Assembly);
        var scene = world.Views.CreateScene();
        Assert.Null(scene.Get<BrokenView>());
        Assert.Equal(
            ["Windows", "Dialogs", "TopBarContainer", "FxContent", "OverTopBar", "Tutorials", "IDFA"],
            scene.Find("Layers")!.Children.Select(c => c.Name));
        Assert.All(scene.Find("Layers")!.Children, layer => Assert.Equal(world.Root.Placement.Size, layer.Placement.Size));
        Assert.Equal("FxContent", world.Root.FindTagged("FxContent")?.Name);
        Assert.True(scene.Find("LoadingWindowView")!.IsActive);
    }
}
