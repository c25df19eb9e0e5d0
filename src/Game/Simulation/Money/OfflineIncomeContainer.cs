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
}
