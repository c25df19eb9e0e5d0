/*
 * Describes the table rows of the platform's achievements: their conditions, rewards, texts and
 * ids on the platform.
 */
namespace Tovlin.Progression.PlatformAchievements;

/// <summary>An achievement that the platform lists.</summary>
public sealed class AchievementPrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>The conditions, all of which must be met.</summary>
    public List<TriggerPrototype> Triggers { get; set; } = [];

    public List<SimpleRewardPrototype> Rewards { get; set; } = [];

    public string Title { get; set; } = "";

    public string Description { get; set; } = "";

    public string AndroidId { get; set; } = "";

    public string IosId { get; set; } = "";

    /// <summary>
    /// Only iOS takes IosId; every other platform type falls back to AndroidId. AchievementService
    /// doesn't report an achievement whose id here isn't valid.
    /// </summary>
    public string PlatformID => CurrentPlatform.Type is PlatformType.Ios ? IosId : AndroidId;
}

public sealed class TriggerPrototype
{
    public string Type { get; set; } = "";

    public object? Value { get; set; }
}
