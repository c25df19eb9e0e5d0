/*
 * Checks the canvas layers of the scene and the views that are placed in it beforehand. The first
 * test creates the scene with CreateScene and asks CanvasProvider for its layers; the second
 * supplies a small Scene.xml with one HallView and looks that view up through
 * CanvasViewsSingleton.
 */
namespace Tovlin.Game.Tests.Core.Views;

public class SceneLayerTests
{
    [Fact]
    public void The_scene_has_a_layer_for_each_kind_of_view()
    {
        using var world = new World();
        world.Views.Register(typeof(GameApi).Assembly);
        world.Views.CreateScene();
        var provider = new CanvasProvider();
        // Enum.GetValues sorts by value, so the names are expected in the order of the enum's
        // numbers. The number 4 is the first one beyond them and must be refused.
        Assert.Equal(["Windows", "Dialogs", "Tutorials", "OverTopBar"],
            Enum.GetValues<CanvasType>().Select(c => provider.GetCanvasTransform(c).Object.Name));
        Assert.Throws<ArgumentOutOfRangeException>("canvasType", () => provider.GetCanvasTransform((CanvasType)4));
        Assert.NotNull(Singleton.Get<CanvasViewsSingleton>());
    }

    [Fact]
    public void Views_of_the_scene_are_inactive_at_first_and_are_found_by_their_type()
    {
        const string Scene = """
            <node component="CanvasViewsSingleton">
              <node name="PreInstantiatedViews"><node component="HallView"/></node>
            </node>
            """;
        using var folder = new AssetFolder().With("views/Scene.xml", Scene);
        using var world = new World(new() { AssetsFolder = folder.Root });
        world.Views.Register(typeof(GameApi).Assembly);
        world.Views.Register(typeof(HallView).Assembly);
        var views = world.Views.Create("Scene").Get<CanvasViewsSingleton>()!;

        Assert.True(views.TryGet(HallView.Kind, out var hall));
        Assert.False(hall.Object.IsActive);
        Assert.False(views.TryHide(new ViewType("HallView", false)));
        hall.Object.SetActive(true);
        // TryHide tells whether it hid something: it returns true now that the view is active.
        Assert.True(views.TryHide(HallView.Kind));
        Assert.False(hall.Object.IsActive);
        hall.Object.Destroy();
        // The lookup gives null straight after Destroy, without a step of the world in between.
        Assert.Null(views[HallView.Kind]);
    }
}

internal sealed class HallView : TypedView
{
    public static readonly ViewType Kind = new("HallView", false);

    public override ViewType Type => Kind;
}
