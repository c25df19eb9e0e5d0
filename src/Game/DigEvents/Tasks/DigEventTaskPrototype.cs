namespace Tovlin.DigEvents.Tasks;

public sealed class DigEventTaskPrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>The name of the class that counts the progress.</summary>
    public string Task { get; set; } = "";

    /// <summary>The stages of the task.</summary>
    public List<DigEventTaskRewardPrototypePair> TargetsAndRewards { get; set; } = [];

    public string Description { get; set; } = "";

    public int TargetCount(int stage) => TargetsAndRewards.TryGet(stage)?.Type ?? 0;

    public int RewardCount(int stage) => TargetsAndRewards.TryGet(stage)?.Value ?? 0;
}

/// <summary>A stage of a task.</summary>
public sealed class DigEventTaskRewardPrototypePair
{
    /// <summary>How much the player must do.</summary>
    public int Type { get; set; }

    /// <summary>How many knives he gets for it.</summary>
    public int Value { get; set; }
}
