using Tovlin.Engine.Headless;

namespace Tovlin.Game.Tests.Progression.Daily;

/// <summary>A player who closes the game and comes back later.</summary>
internal sealed class Returner : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("tovlin-days-").FullName;

    public Returner()
    {
        Game = new WholeGame(folder, new(new(2030, 3, 4, 12, 0, 0))).UntilReady();
        Settle();
    }

    public WholeGame Game { get; private set; }

    public World World => Game.World;

    public DynamicData Data => Game.Context.DynamicData;

    public Services Services => Game.Context.Services;

    /// <summary>Opens the daily reward, the daily tasks and the achievements. Ends all stories, so that no guest comes meanwhile.</summary>
    public void Settle()
    {
        Services.Story.CompleteAllStories();
        Services.Trigger.Invoke(GameTriggers.DailyRewardUnlocked, false);
        Services.Trigger.Invoke(GameTriggers.DailyTasksUnlocked, false);
        Services.Trigger.Invoke(GameTriggers.AchievmentsUnlocked, false);
        AtJob(14, Services.DailyTasks.ResetDailyTasksAfterFtue);
        World.Run(1.5);
    }

    /// <summary>Does something while the hero has another job. He loses it again at once, before its stories and doors come.</summary>
    public void AtJob(int level, Action act)
    {
        var before = (Data.Work.Level, Data.Work.Current);
        (Data.Work.Level, Data.Work.Current) = (level, Data.Work.AllByLevel[level]);
        act();
        (Data.Work.Level, Data.Work.Current) = before;
    }

    public void Restart(double hoursLater = 0)
    {
        Leave(hoursLater);
        World.Run(1.5);
        if (Services.OfflineIncomeDialog.IsViewActive)
            Tap("OfflineIncomeDialogView/ClaimButton");
    }

    /// <summary>Closes the game and opens it again later. Returns before the game greets the player.</summary>
    public void Leave(double hoursLater)
    {
        Game.Api.HardSave();
        World.Life.Quit();
        Game.End();
        Game.Clock.UtcNow = Game.Clock.UtcNow.AddHours(hoursLater);
        Game = new WholeGame(folder, Game.Clock).UntilReady();
    }

    /// <summary>Waits for an object, taps it, and gives windows time to open and close.</summary>
    public void Tap(string path)
    {
        World.Tap(path, 10);
        World.Run(0.7);
    }

    public T Open<T>()
        where T : Component => World.Registry.FindAll<T>().Single();

    public void Dispose()
    {
        Game.End();
        Directory.Delete(folder, true);
    }
}
