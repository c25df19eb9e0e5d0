namespace Tovlin.MiniGames.SubGames;

[Pending("small games (window)")]
public sealed class SubGameSlider3WindowService(Context context, GameApi api, UiService ui) : PendingService(context, api, ui);
