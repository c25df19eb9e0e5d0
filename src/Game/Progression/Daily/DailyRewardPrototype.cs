namespace Tovlin.Progression.Daily;

public sealed class DailyRewardPrototype : IId
{
    public string ID { get; set; } = "";

    public int Day { get; set; }

    /// <summary>The week of the reward. After the last row of the table, the rewards go on with the first row of week 1.</summary>
    public int Wheek { get; set; }

    public List<SimpleRewardPrototype> Rewards { get; set; } = [];
}
