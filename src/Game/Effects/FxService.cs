namespace Tovlin.Effects;

[Pending("rewards that fly")]
public sealed class FxService(Context context, GameApi api) : PendingService(context, api);
