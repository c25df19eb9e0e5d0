namespace Tovlin.Simulation.Money;

[Pending("income")]
public sealed class IncomeHub : PendingHub;
