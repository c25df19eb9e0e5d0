namespace Tovlin.Simulation.Lives;

[Pending("statistics of a life")]
public sealed class StatisticService(Context context) : PendingService(context);
