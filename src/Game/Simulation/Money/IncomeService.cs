namespace Tovlin.Simulation.Money;

[Pending("income")]
public sealed class IncomeService(Context context) : PendingService(context);
