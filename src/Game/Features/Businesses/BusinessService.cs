namespace Tovlin.Features.Businesses;

[Pending("businesses")]
public sealed class BusinessService(Context context, GameApi api) : PendingService(context, api);
