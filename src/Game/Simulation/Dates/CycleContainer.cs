namespace Tovlin.Simulation.Dates;

/// <summary>The data of the calendar.</summary>
[Pending("the calendar")]
public sealed class CycleContainer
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
