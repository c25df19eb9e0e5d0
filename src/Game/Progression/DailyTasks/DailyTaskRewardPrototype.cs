namespace Tovlin.Progression.DailyTasks;

/// <summary>The reward for reaching a score with the tasks of one day.</summary>
public sealed class DailyTaskRewardPrototype : IId
{
    public string ID { get; set; } = "";

    public int Score { get; set; }

    public List<SimpleRewardPrototype> Rewards { get; set; } = [];
}
