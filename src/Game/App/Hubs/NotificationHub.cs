namespace Tovlin.App.Hubs;

[Pending("notifications")]
public sealed class NotificationHub(TaskExecutorHub taskExecutorHub) : PendingHub(taskExecutorHub);
