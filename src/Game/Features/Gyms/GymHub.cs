namespace Tovlin.Features.Gyms;

[Pending("the gym")]
public sealed class GymHub : PendingHub;
