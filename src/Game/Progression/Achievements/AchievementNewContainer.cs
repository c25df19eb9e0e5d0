using R3;

namespace Tovlin.Progression.Achievements;

/// <summary>The data of the achievements of a life.</summary>
public static class AchievementNewContainer
{
    public sealed class Static
    {
        public const string Path = "AchievementsNew";

        public CollectionRepository<AchievementNewPrototype> Repository = new();
    }

    public sealed class Dynamic
    {
        public List<AchievementNewDynamic> Active = [];
        public List<AchievementNewDynamic> Collected = [];

        public bool IsAnyReady => Active.Exists(achievement => achievement.Ready);
    }

    public sealed class Persistent
    {
        /// <summary>Always 0: the purse keeps its own record.</summary>
        public double MaxMoney;
        public List<string> Collected = [];
        public List<AchievementNewPersistent> Active = [];
    }

    public sealed class Events
    {
        public Subject<Unit> OnUpdated = new();
    }
}

public sealed class AchievementNewDynamic
{
    public IDisposable? TaskDisposable;
    public required AchievementNewPrototype Prototype;

    /// <summary>None when the row names none; then it never gets ready.</summary>
    public IAchievementNewTask? Task;
    public SimpleRewardPrototype? Reward;
    public bool Ready;
    public bool Collected;
}

public sealed class AchievementNewPersistent
{
    public string Id = "";
    public bool Ready;
}
