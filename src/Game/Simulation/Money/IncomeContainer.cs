using R3;

namespace Tovlin.Simulation.Money;

/// <summary>The figures of a month. They are worked out anew at every start.</summary>
public static class IncomeContainer
{
    public sealed class Dynamic
    {
        public double Income;
        public double Spent;
        public double Total;
        public double LastTransaction;

        /// <summary>How many transactions in a row brought money. There is one a day.</summary>
        public double PositiveGrowthMonthsCount;

        /// <summary>How many transactions in a row brought none.</summary>
        public double NegativeGrowthMonthsCount;

        public void Forget() => LastTransaction = PositiveGrowthMonthsCount = NegativeGrowthMonthsCount = 0;
    }

    public sealed class Events
    {
        public Subject<double> OnChanged = new();
        public Subject<double> LastTransactionResult = new();
        public Subject<Unit> OnMonthUpdateDone = new();
    }
}
