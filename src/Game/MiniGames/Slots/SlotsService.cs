namespace Tovlin.MiniGames.Slots;

[Pending("the slot machine")]
public sealed class SlotsService(Context context, GameApi api) : PendingService(context, api);
