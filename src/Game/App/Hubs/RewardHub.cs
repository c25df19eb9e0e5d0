namespace Tovlin.App.Hubs;

[Pending("payments")]
public sealed class RewardHub : PendingHub;
