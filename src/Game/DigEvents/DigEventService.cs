namespace Tovlin.DigEvents;

[Pending("the digging event")]
public sealed class DigEventService(Context context, GameApi api) : PendingService(context, api);
