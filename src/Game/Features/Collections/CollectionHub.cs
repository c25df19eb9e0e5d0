namespace Tovlin.Features.Collections;

[Pending("the card collection")]
public sealed class CollectionHub : PendingHub
{
    public void AddCard(string id) => _ = id;
}
