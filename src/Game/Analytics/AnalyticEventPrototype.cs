namespace Tovlin.Analytics;

/// <summary>Settings for reporting an event.</summary>
public sealed class AnalyticEventPrototype : IId
{
    public string ID { get; set; } = "";

    public string AttributionKey { get; set; } = "";

    /// <summary>Whether the event is sent to the game's own analytics server.</summary>
    public bool Enable { get; set; }

    public bool HaveDefaultParams { get; set; }

    public bool SendOneTime { get; set; }
}
