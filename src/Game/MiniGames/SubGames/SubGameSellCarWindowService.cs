namespace Tovlin.MiniGames.SubGames;

[Pending("small games (window)")]
public sealed class SubGameSellCarWindowService(Context context, GameApi api, UiService ui, EnvironmentService environmentService)
    : PendingService(context, api, ui, environmentService);
