namespace Tovlin.Core.Lifecycle;

[Pending("the game clock")]
public sealed class LifeCycleService(LocalTimeProvider localTimeProvider, Context context) : PendingService(localTimeProvider, context);
