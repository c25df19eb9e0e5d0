namespace Tovlin.App.Hubs;

[Pending("the queue of windows")]
public sealed class TaskExecutorHub : PendingHub;
