namespace Tovlin.MiniGames.Slots;

[Pending("the slot machine (window)")]
public sealed class SlotsScreenService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
