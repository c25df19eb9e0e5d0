namespace Tovlin.App.Hubs;

[Pending("health, joy and survival")]
public sealed class PlayerLifeHub : PendingHub;
