namespace Tovlin.DigEvents;

[Pending("the digging event")]
public sealed class DigEventHub : PendingHub;
