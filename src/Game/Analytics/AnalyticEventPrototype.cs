namespace Tovlin.Analytics;

[Pending("statistics")]
public sealed class AnalyticEventPrototype : IId
{
    public string ID { get; set; } = "";
}
