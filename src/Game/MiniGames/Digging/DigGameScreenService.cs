namespace Tovlin.MiniGames.Digging;

[Pending("the digging game (window)")]
public sealed class DigGameScreenService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
