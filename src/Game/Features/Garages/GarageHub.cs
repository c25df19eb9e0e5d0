namespace Tovlin.Features.Garages;

[Pending("the garage")]
public sealed class GarageHub : PendingHub;
