using R3;

namespace Tovlin.Simulation.Money;

/// <summary>The income and expenses of a month. They are not saved, but worked out at every start.</summary>
public static class IncomeContainer
{
    public sealed class Dynamic
    {
        public double Income;
        public double Spent;
        public double Total;
        public double LastTransaction;

        /// <summary>How many days in a row have brought money.</summary>
        public double PositiveGrowthMonthsCount;

        /// <summary>How many days in a row have brought no money.</summary>
        public double NegativeGrowthMonthsCount;

        public void Forget() => LastTransaction = PositiveGrowthMonthsCount = NegativeGrowthMonthsCount = 0;
    }

    public sealed class Events
    {
        public Subject<double> OnChanged = new();
        public Subject<double> LastTransactionResult = new();

        /// <summary>Unused.</summary>
        public Subject<Unit> OnMonthUpdateDone = new();
    }
}
