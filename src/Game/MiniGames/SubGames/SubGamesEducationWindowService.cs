namespace Tovlin.MiniGames.SubGames;

[Pending("small games (window)")]
public sealed class SubGamesEducationWindowService(Context context, GameApi api, UiService ui, CharacterSystem characterSystem)
    : PendingService(context, api, ui, characterSystem);
