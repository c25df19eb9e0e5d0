namespace Tovlin.Simulation.Triggers;

[Pending("triggers")]
public sealed class TriggerHub : PendingHub;
