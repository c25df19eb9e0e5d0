namespace Tovlin.Progression.DailyTasks;

/// <summary>What a day of tasks pays at so many points.</summary>
public sealed class DailyTaskRewardPrototype : IId
{
    public string ID { get; set; } = "";

    public int Score { get; set; }

    public List<SimpleRewardPrototype> Rewards { get; set; } = [];
}
