namespace Tovlin.Simulation.Money;

/// <summary>The data of the money that the player earns while he is away.</summary>
public static class OfflineIncomeContainer
{
    public sealed class Dynamic
    {
        /// <summary>Whether the player was away and this absence has not been handled yet.</summary>
        public bool NeedToCheck;
        public bool InProcess;
    }

    public sealed class Events
    {
        /// <summary>
        /// Shows the player what he has earned, and ends when he has closed the window. The parameters are the time that is paid for, the
        /// money, and the method that pays it. The window calls that with true for the doubled amount.
        /// </summary>
        public Func<TimeSpan, double, Action<bool>, Task> Welcome = (_, _, _) => Task.CompletedTask;
    }
}
