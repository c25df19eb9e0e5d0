namespace Tovlin.Simulation.Money;

[Pending("income")]
public sealed class IncomeHub : PendingHub
{
    public void Update(float month) => _ = month;
}
