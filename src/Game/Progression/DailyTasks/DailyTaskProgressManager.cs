namespace Tovlin.Progression.DailyTasks;

/// <summary>Counts the progress of a daily task from its creation on. The table gives the name of the class without "DailyTask".</summary>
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
