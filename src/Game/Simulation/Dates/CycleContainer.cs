namespace Tovlin.Simulation.Dates;

/// <summary>The data of the calendar.</summary>
[Pending("the calendar")]
public sealed class CycleContainer
{
    public sealed class Static
    {
        /// <summary>Real seconds in a day of the game.</summary>
        public float DayInSeconds;
    }

    public sealed class Dynamic
    {
        public bool Work;
        public bool IsNewDay;
        public bool IsNewMonth;
        public bool IsNewYear;
    }

    public sealed class Persistent
    {
    }

    public sealed class Events
    {
    }
}
