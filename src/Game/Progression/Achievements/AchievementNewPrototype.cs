namespace Tovlin.Progression.Achievements;

public sealed class AchievementNewPrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>Only the first one counts; so with the rewards.</summary>
    public List<AchievementTaskPrototype> Tasks { get; set; } = [];

    public List<SimpleRewardPrototype> Rewards { get; set; } = [];

    public string Description { get; set; } = "";

    public AchievementNewType Type { get; set; }
}

public sealed class AchievementTaskPrototype
{
    /// <summary>What is counted.</summary>
    public string Type { get; set; } = "";

    /// <summary>The target.</summary>
    public object? Value { get; set; }
}

/// <summary>The part of the window in which an achievement stands.</summary>
public enum AchievementNewType
{
    Play = 0,
    Win = 1,
}
