namespace Tovlin.Progression.DailyTasks;

public sealed class DailyTaskPrototype : IId
{
    public string ID { get; set; } = "";

    public string Description { get; set; } = "";

    /// <summary>The name of the counter and the number to reach: "WatchAd:3".</summary>
    public string Task { get; set; } = "";

    public int Score { get; set; }

    /// <summary>The level of the first job with which the player can get this task.</summary>
    public int FromLevel { get; set; }

    /// <summary>The level of the last job with which the player can get this task.</summary>
    public int UntilLevel { get; set; }
}
