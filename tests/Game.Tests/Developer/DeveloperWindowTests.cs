/*
 * Checks who gets the developer window and what its workbench finds. An ordinary game must hold
 * neither the window nor any controls, while one started with isDevelop is tapped through page by
 * page down to a component that exists only in this test.
 */
using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Developer;

public class DeveloperWindowTests
{
    [Fact]
    public void Players_cannot_open_the_developer_window()
    {
        using var game = new WholeGame().UntilReady();
        Assert.Null(game.World.Registry.Find<ServiceInspector>());
        Assert.Empty(game.World.Controls());
        game.End();
    }

    [Fact]
    public void The_workbench_lists_pages_and_entries_without_registration()
    {
        using var game = new WholeGame(isDevelop: true).UntilReady();
        var (world, passes) = (game.World, 0);
        var lamp = new SceneObject("Hall").Add<Lamp>();
        using var listening = R3.ObservableSubscribeExtensions.Subscribe(game.Context.Events.Lifecycle.OnGUIUpdate, _ => passes++);
        world.Tap("ServiceInspector/ShowButton");
        // A caption given twice opens a section and then leaves it, so that the next caption is on
        // the screen again.
        Tap("Workbench", "Services", "Services", "Windows", "Windows", "Library", "tavi.Styles", "Hint Text", "Library", "Scene",
            "Lamp on Hall");
        world.TypeInto(world.ControlAfter("watts", GuiControlKind.Field), "60");
        Tap("_Light()");
        Assert.Contains(world.Controls(), control => control.Text == "60 W");

        // The lamp is destroyed while its page is still open, so the window also has to cope with
        // a subject that has gone before it is closed.
        lamp.Destroy();
        world.Tap("ServiceInspector/CloseButton");
        Assert.Empty(world.Controls());
        Assert.NotEqual(0, passes);
        game.End();

        void Tap(params string[] captions) => Array.ForEach(captions, caption => world.TapCaption(caption));
    }

    /// <summary>
    /// Nothing registers this class: the workbench finds it in the scene. The parameter of _Light
    /// appears as a field named "watts", so typing 60 and tapping the entry makes Inspect write "60
    /// W".
    /// </summary>
    private sealed class Lamp : Component, ITAVI
    {
        private int _watts;

        public void _Light(int watts) => _watts = watts;

        public void Inspect() => $"{_watts} W".TaviLabel().Nl();
    }
}
