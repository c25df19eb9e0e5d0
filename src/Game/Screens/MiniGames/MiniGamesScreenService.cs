namespace Tovlin.Screens.MiniGames;

[Pending("the list of small games")]
public sealed class MiniGamesScreenService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
