using Tovlin.Engine.Headless;
using Tovlin.Screens.Main.Widgets;
using Tovlin.Simulation.Belongings;

namespace Tovlin.Game.Tests.Support;

/// <summary>The doors of the main screen, as a player taps them.</summary>
internal static class Doors
{
    public static void Enter(this WholeGame game, PropertyType type) =>
        game.World.Tap(game.World.Registry.FindAll<UIPropertyMonitorNode>(includeInactive: true).First(door => door.Type == type).Object);
}
