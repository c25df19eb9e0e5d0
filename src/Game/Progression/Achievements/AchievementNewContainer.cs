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
        /// <summary>Unused, always 0. <see cref="CurrencyContainer"/> saves the highest amount of money.</summary>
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

    /// <summary>Null if the table names no task. Then the player can't reach the achievement.</summary>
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
