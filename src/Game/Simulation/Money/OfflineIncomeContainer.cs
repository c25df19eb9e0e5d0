namespace Tovlin.Simulation.Money;

/// <summary>The data of money earned while away.</summary>
public static class OfflineIncomeContainer
{
    public sealed class Dynamic
    {
        /// <summary>The player was away, and nobody has looked at it yet.</summary>
        public bool NeedToCheck;
        public bool InProcess;
    }

    public sealed class Events
    {
        /// <summary>
        /// Welcomes the player back, and ends when he has seen it. It gets the time that is paid for, the money, and what pays it: twice
        /// as much for true.
        /// </summary>
        public Func<TimeSpan, double, Action<bool>, Task> Welcome = (_, _, _) => Task.CompletedTask;
    }
}
