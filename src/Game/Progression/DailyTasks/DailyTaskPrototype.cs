namespace Tovlin.Progression.DailyTasks;

public sealed class DailyTaskPrototype : IId
{
    public string ID { get; set; } = "";

    public string Description { get; set; } = "";

    /// <summary>The name of the counter and its target: "WatchAd:3".</summary>
    public string Task { get; set; } = "";

    public int Score { get; set; }

    /// <summary>The first job at which it is offered.</summary>
    public int FromLevel { get; set; }

    /// <summary>The last job at which it is offered.</summary>
    public int UntilLevel { get; set; }
}
