namespace Tovlin.Simulation.Jobs;

/// <summary>The data of jobs.</summary>
[Pending("jobs")]
public sealed class WorkContainer
{
    public sealed class Static
    {
    }

    public sealed class Dynamic
    {
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
    }
}
