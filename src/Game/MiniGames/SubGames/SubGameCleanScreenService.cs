/*
 * Passes its dependencies to PendingService and adds no behaviour of its own.
 */
namespace Tovlin.MiniGames.SubGames;

[Pending("small games (window)")]
public sealed class SubGameCleanScreenService(Context context, GameApi api, UiService ui) : PendingService(context, api, ui);
