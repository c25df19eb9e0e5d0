namespace Tovlin.Features.Collections;

[Pending("the card collection")]
public sealed class CollectionService(Context context, GameApi api) : PendingService(context, api);
