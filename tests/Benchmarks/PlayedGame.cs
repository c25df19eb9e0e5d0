using Tovlin.App;
using Tovlin.App.Data;
using Tovlin.Engine;
using Tovlin.Engine.Headless;
using Tovlin.Engine.Timing;
using Tovlin.Screens.Main.Widgets;
using Tovlin.Simulation.Environments;

namespace Tovlin.Benchmarks;

/// <summary>Starts the real game without its opening, and leads it to what is measured.</summary>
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

    public static void GetRich(this World world)
    {
        Services.Work.SetWork("3_6");
        Services.Currency.Add(CurrencyType.Money, 10_000, true);
        world.Run(1);
    }

    /// <summary>Gives the hero a good job and money, and opens a game on the pier.</summary>
    public static void Play(this World world, string game)
    {
        world.GetRich();
        Services.MiniGamesScreen.Show();
        world.Tap(game, patience: 40);
        world.Run(2);
    }
}
