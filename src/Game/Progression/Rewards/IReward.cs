namespace Tovlin.Progression.Rewards;

/// <summary>Something that the player gets. Tables name the class and give it a value.</summary>
public interface IReward
{
    /// <summary>How it is shown; valid once it is initialized. Null when there is nothing to show.</summary>
    IRewardInfo? Info { get; }

    /// <summary>Called once, right after the creation. Must change nothing: windows create rewards only to show them.</summary>
    void Initialize(Context context, GameApi api, object? data);

    void Apply();
}

/// <summary>Callers may pay <see cref="IRewardInfo.Value"/> as money instead of applying it.</summary>
public interface IMoneyReward : IReward;

/// <summary>Left out of the rewards that a story shows.</summary>
public interface IHiddenReward : IReward;

public interface IRewardInfo
{
    /// <summary>As a rule a text key.</summary>
    string Name { get; }

    /// <summary>Key of a picture.</summary>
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

    /// <summary>Key of a picture for where the reward stands alone; empty when there is none.</summary>
    public string BigIcon { get; set; } = "";

    public double Value { get; set; }
}

/// <summary>For rewards that say more than a number.</summary>
public sealed record RewardInfoWithDescription() : IRewardInfo
{
    public RewardInfoWithDescription(string name, string icon, double value, string valueText, string description)
        : this() => (Name, Icon, Value, ValueText, Description) = (name, icon, value, valueText, description);

    public string Name { get; set; } = "";

    /// <summary>A text key or a ready text.</summary>
    public string Description { get; set; } = "";

    public string Icon { get; set; } = "";

    public double Value { get; set; }

    /// <summary>The value as the player reads it.</summary>
    public string ValueText { get; set; } = "";
}
