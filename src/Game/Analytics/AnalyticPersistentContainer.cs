namespace Tovlin.Analytics;

[Pending("statistics")]
public sealed class AnalyticPersistentContainer
{
}
