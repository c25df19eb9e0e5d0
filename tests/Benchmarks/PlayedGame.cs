using Tovlin.App;
using Tovlin.Engine;
using Tovlin.Engine.Headless;
using Tovlin.Engine.Input;
using Tovlin.Engine.Timing;
using Tovlin.Screens.Main.Widgets;
using Tovlin.Simulation.Belongings;

namespace Tovlin.Benchmarks;

/// <summary>The real game, behind its opening.</summary>
static class PlayedGame
{
    public static Services Services => ApplicationRoot.Context!.Services;

    public static World Start(WorldOptions options)
    {
        var world = new World(options);
        TovlinBootstrapInstaller.Run(world).Forget("the start of the game");
        while (!ApplicationRoot.Context!.Events.Lifecycle.OnGameReady.Value)
        {
            world.Step();
            ApplicationRoot.Context.Api.Ftue?.IsGuided = false;
        }

        return world;
    }

    public static void Enter(this World world, PropertyType market) =>
        world.Tap(world.Registry.FindAll<UIPropertyMonitorNode>(includeInactive: true).First(door => door.Type == market).Object);

    public static void GoBack(this World world)
    {
        world.Strike(Key.Escape);
        world.Run(1);
    }
}
