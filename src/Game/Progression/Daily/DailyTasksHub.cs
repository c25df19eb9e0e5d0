/*
 * Takes its behaviour from PendingHub and adds nothing of its own.
 */
namespace Tovlin.Progression.Daily;

[Pending("daily tasks")]
public sealed class DailyTasksHub : PendingHub;
