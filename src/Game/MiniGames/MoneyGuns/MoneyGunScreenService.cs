namespace Tovlin.MiniGames.MoneyGuns;

[Pending("the money gun (window)")]
public sealed class MoneyGunScreenService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
