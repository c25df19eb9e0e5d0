/*
 * Adds nothing to PendingScreenService, which supplies all of its behaviour.
 */
namespace Tovlin.DigEvents;

[Pending("the digging event (window)")]
public sealed class DigEventTasksWindowService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
