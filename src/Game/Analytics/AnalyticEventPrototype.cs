namespace Tovlin.Analytics;

/// <summary>How an event is reported.</summary>
public sealed class AnalyticEventPrototype : IId
{
    public string ID { get; set; } = "";

    public string AttributionKey { get; set; } = "";

    /// <summary>Whether it goes to the maker's own statistics.</summary>
    public bool Enable { get; set; }

    public bool HaveDefaultParams { get; set; }

    public bool SendOneTime { get; set; }
}
