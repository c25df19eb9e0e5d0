namespace Tovlin.App.Hubs;

[Pending("buying with real money")]
public sealed class IAPHub : PendingHub;
