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
        /// <summary>Where the calendar of this life began; the smallest date while there is none.</summary>
        public DateTime Birthday;

        /// <summary>Months begun in this life.</summary>
        public int MonthCount;
        public DateTime CurrentDate = Time.LocalNow;

        /// <summary>The month of the last change, 1 to 12; 0 before the first load.</summary>
        public int LastMonth;
        public int LastYear;

        /// <summary>Days of the game since the program started.</summary>
        public int DayGoneFromStart;

        /// <summary>Days pass.</summary>
        public bool Work;

        /// <summary>The game loop owes the rules of a new day, and clears this when they have run.</summary>
        public bool IsNewDay;
        public bool IsNewMonth;
        public bool IsNewYear;
        public float DayInSeconds;
    }

    public sealed class Persistent
    {
        public DateTime Birthday;
        public int MonthCount;

        /// <summary>A saved life is read on a worker thread, which has no clock; it brings its own date.</summary>
        public DateTime CurrentDate = World.IsRunning ? Time.LocalNow : default;
    }

    /// <summary>Each tells the date that has come. A step tells day, month and year in this order.</summary>
    public sealed class Events
    {
        public Subject<DateTime> DayObservable = new();

        /// <summary>All rules of that day have run.</summary>
        public Subject<DateTime> DayDoneObservable = new();
        public Subject<DateTime> MonthObservable = new();
        public Subject<DateTime> YearObservable = new();
    }
}
