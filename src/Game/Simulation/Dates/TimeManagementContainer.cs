namespace Tovlin.Simulation.Dates;

/// <summary>The data of the speed of time.</summary>
[Pending("the speed of time")]
public sealed class TimeManagementContainer
{
    public sealed class Dynamic
    {
        public float TimeModifier = 1;
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
    }
}
