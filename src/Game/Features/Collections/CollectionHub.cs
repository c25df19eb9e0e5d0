namespace Tovlin.Features.Collections;

[Pending("the card collection")]
public sealed class CollectionHub : PendingHub;
