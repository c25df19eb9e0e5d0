namespace Tovlin.Simulation.Lives;

/// <summary>The data of statistics of a life.</summary>
[Pending("statistics of a life")]
public sealed class StatisticContainer
{
    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }
}
