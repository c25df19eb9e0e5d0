namespace Tovlin.Analytics;

/// <summary>The data of statistics.</summary>
[Pending("statistics")]
public sealed class AnalyticContainer
{
    public sealed class Static
    {
        public const string Path = "Analytic";

        public CollectionRepository<AnalyticEventPrototype> Prototypes = new();
    }

    public sealed class Dynamic
    {
    }

    public sealed class Events
    {
    }
}
