namespace Tovlin.Simulation.Money;

[Pending("income")]
public sealed class IncomeService(Context context) : PendingService(context)
{
    public float GetCurrentExpenses() => 0;

    public string GetCurrentExpensesString() => "";
}
