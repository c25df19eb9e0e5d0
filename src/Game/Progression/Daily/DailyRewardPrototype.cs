namespace Tovlin.Progression.Daily;

public sealed class DailyRewardPrototype : IId
{
    public string ID { get; set; } = "";

    public int Day { get; set; }

    /// <summary>After the last row it goes on with the first one of week 1.</summary>
    public int Wheek { get; set; }

    public List<SimpleRewardPrototype> Rewards { get; set; } = [];
}
