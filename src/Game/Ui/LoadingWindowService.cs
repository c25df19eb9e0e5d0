namespace Tovlin.Ui;

[Pending("the loading window")]
public sealed class LoadingWindowService : PendingService;
