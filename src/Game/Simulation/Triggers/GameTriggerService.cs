namespace Tovlin.Simulation.Triggers;

[Pending("triggers")]
public sealed class GameTriggerService(Context context) : PendingService(context);
