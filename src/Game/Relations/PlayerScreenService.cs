/*
 * Adds nothing of its own; all behaviour comes from PendingScreenService.
 */
namespace Tovlin.Relations;

[Pending("the player window")]
public sealed class PlayerScreenService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
