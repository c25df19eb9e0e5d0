namespace Tovlin.Progression.Rewards;

/// <summary>Something that the player gets. Tables give the name of the class and a value.</summary>
public interface IReward
{
    /// <summary>What to show of the reward. Set by <see cref="Initialize"/>; null if there is nothing to show.</summary>
    IRewardInfo? Info { get; }

    /// <summary>
    /// Reads the value, once after the creation. It must not change the game, because windows also create rewards just to show them.
    /// </summary>
    void Initialize(Context context, GameApi api, object? data);

    void Apply();
}

/// <summary>A reward of money. The caller may pay <see cref="IRewardInfo.Value"/> itself instead of applying the reward.</summary>
public interface IMoneyReward : IReward;

/// <summary>A reward that the result page of a story doesn't list.</summary>
public interface IHiddenReward : IReward;

public interface IRewardInfo
{
    /// <summary>Usually a text key.</summary>
    string Name { get; }

    /// <summary>The key of the picture.</summary>
    string Icon { get; }

    double Value { get; }
}

public record RewardInfoBase() : IRewardInfo
{
    public RewardInfoBase(string name, string icon, double value)
        : this(name, icon, "", value)
    {
    }

    public RewardInfoBase(string name, string icon, string bigIcon, double value)
        : this() => (Name, Icon, BigIcon, Value) = (name, icon, bigIcon, value);

    public string Name { get; set; } = "";

    public string Icon { get; set; } = "";

    /// <summary>The key of a larger picture for places that show only this reward; empty if there is none.</summary>
    public string BigIcon { get; set; } = "";

    public double Value { get; set; }
}

/// <summary>For rewards that need more than a number to explain them.</summary>
public sealed record RewardInfoWithDescription() : IRewardInfo
{
    public RewardInfoWithDescription(string name, string icon, double value, string valueText, string description)
        : this() => (Name, Icon, Value, ValueText, Description) = (name, icon, value, valueText, description);

    public string Name { get; set; } = "";

    /// <summary>A text key, or the text itself.</summary>
    public string Description { get; set; } = "";

    public string Icon { get; set; } = "";

    public double Value { get; set; }

    /// <summary>The value as text for the player.</summary>
    public string ValueText { get; set; } = "";
}
