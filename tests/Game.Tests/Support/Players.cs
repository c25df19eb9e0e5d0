using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Support;

/// <summary>What tests of the features beside the career have in common.</summary>
internal static class Players
{
    /// <summary>In that job, with doors open that he has been through before.</summary>
    public static WholeGame At(this WholeGame game, string job, params GameTriggerType[] doors)
    {
        foreach (var door in doors)
            game.Context.Services.Trigger.Invoke(door, false);
        game.Context.Services.Work.SetWork(job);
        game.World.Run(1);
        return game;
    }

    /// <summary>Taps it when it can be tapped, and lets what follows come to rest.</summary>
    public static void Press(this WholeGame game, string path, double rest = 0.6)
    {
        game.World.Tap(path, patience: 40);
        game.World.Run(rest);
    }

    public static T Shown<T>(this WholeGame game, string path)
        where T : Component => game.World.Root.Find(path)!.Get<T>()!;
}
