namespace Tovlin.MiniGames.SubGames;

[Pending("small games (window)")]
public sealed class SubGameSliderWindowService(Context context, GameApi api, UiService ui) : PendingService(context, api, ui);
