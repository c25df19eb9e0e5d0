/*
 * Leaves its work to PendingService; calling ResetDailyTasksAfterFtue has no effect.
 */
namespace Tovlin.Progression.Daily;

[Pending("daily tasks")]
public sealed class DailyTasksService(Context context) : PendingService(context)
{
    public void ResetDailyTasksAfterFtue() { }
}
