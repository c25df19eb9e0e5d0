namespace Tovlin.Progression.Achievements;

public sealed class AchievementNewPrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>The tasks and the rewards are lists, but only the first entry of each is used.</summary>
    public List<AchievementTaskPrototype> Tasks { get; set; } = [];

    public List<SimpleRewardPrototype> Rewards { get; set; } = [];

    public string Description { get; set; } = "";

    public AchievementNewType Type { get; set; }
}

public sealed class AchievementTaskPrototype
{
    /// <summary>The name of the task's class without "AchievementTask".</summary>
    public string Type { get; set; } = "";

    /// <summary>The number that the player must reach.</summary>
    public object? Value { get; set; }
}

/// <summary>The part of the window that lists the achievement.</summary>
public enum AchievementNewType
{
    Play = 0,
    Win = 1,
}
