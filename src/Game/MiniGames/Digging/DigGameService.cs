namespace Tovlin.MiniGames.Digging;

[Pending("the digging game")]
public sealed class DigGameService(Context context, GameApi api) : PendingService(context, api);
