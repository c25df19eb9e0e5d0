using R3;

namespace Tovlin.Simulation.Cycle;

/// <summary>The data of the calendar.</summary>
public static class CycleContainer
{
    public sealed class Static
    {
        /// <summary>Real seconds in a day of the game.</summary>
        public float DayInSeconds;
    }

    public sealed class Dynamic
    {
        /// <summary>The date on which this life began; the default date before that.</summary>
        public DateTime Birthday;

        /// <summary>How many months have begun since the start of this life.</summary>
        public int MonthCount;
        public DateTime CurrentDate = Time.LocalNow;

        /// <summary>The month that began last, 1 to 12; 0 before the first load.</summary>
        public int LastMonth;
        public int LastYear;

        /// <summary>How many days of the game have passed since the program started.</summary>
        public int DayGoneFromStart;

        /// <summary>Whether days pass.</summary>
        public bool Work;

        /// <summary>Whether the game loop still has to run the rules of the new day. It clears this when they have run.</summary>
        public bool IsNewDay;
        public bool IsNewMonth;
        public bool IsNewYear;
        public float DayInSeconds;
    }

    public sealed class Persistent
    {
        public DateTime Birthday;
        public int MonthCount;

        /// <summary>
        /// The default date on a worker thread: saved lives are read there, and it has no clock. The save then sets the date.
        /// </summary>
        public DateTime CurrentDate = World.IsRunning ? Time.LocalNow : default;
    }

    /// <summary>Each event passes the date that has begun. On one day the events come in this order: day, month, year.</summary>
    public sealed class Events
    {
        public Subject<DateTime> DayObservable = new();

        /// <summary>Comes when all rules of the day have run.</summary>
        public Subject<DateTime> DayDoneObservable = new();
        public Subject<DateTime> MonthObservable = new();
        public Subject<DateTime> YearObservable = new();
    }
}
