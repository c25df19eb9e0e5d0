namespace Tovlin.App.Hubs;

[Pending("the windows of a day")]
public sealed class MainScreenHub : PendingHub
{
    public Task CheckWindowsDayOnFreeMainMenu() => Task.CompletedTask;
}
