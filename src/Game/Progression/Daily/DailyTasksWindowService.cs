/*
 * Passes its services on to PendingScreenService, which supplies its behaviour.
 */
namespace Tovlin.Progression.Daily;

[Pending("daily tasks (window)")]
public sealed class DailyTasksWindowService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
