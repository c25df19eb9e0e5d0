namespace Tovlin.Progression.DailyTasks;

/// <summary>Counts for a daily task from the moment it is made. The table names the class without its "DailyTask".</summary>
public abstract class DailyTaskProgressManager : TaskCounter<DailyTaskEntity>
{
    public override void Init(Context context, DailyTaskEntity task)
    {
        base.Init(context, task);
        Listen();
    }

    public override void Update(int value)
    {
        entity.Progress.Current += value;
        _services.DailyTasks.OnProgress(entity);
    }
}
