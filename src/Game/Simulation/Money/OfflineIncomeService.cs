namespace Tovlin.Simulation.Money;

[Pending("money earned while away")]
public sealed class OfflineIncomeService(Context context, GameApi api, LifeCycleService lifeCycleService) : PendingService(context, api, lifeCycleService)
{
    public Task CheckOfflineTime() => Task.CompletedTask;
}
