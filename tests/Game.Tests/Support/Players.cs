using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Support;

/// <summary>Steps that tests of the features beside the career share.</summary>
internal static class Players
{
    /// <summary>Puts the hero into this job and opens these doors without introducing them.</summary>
    public static WholeGame At(this WholeGame game, string job, params GameTriggerType[] doors)
    {
        foreach (var door in doors)
            game.Context.Services.Trigger.Invoke(door, false);
        game.Context.Services.Work.SetWork(job);
        game.World.Run(1);
        return game;
    }

    /// <summary>Taps the button as soon as it can be tapped, and lets some time pass for what follows.</summary>
    public static void Press(this WholeGame game, string path, double rest = 0.6)
    {
        game.World.Tap(path, patience: 40);
        game.World.Run(rest);
    }

    public static T Shown<T>(this WholeGame game, string path)
        where T : Component => game.World.Root.Find(path)!.Get<T>()!;
}
