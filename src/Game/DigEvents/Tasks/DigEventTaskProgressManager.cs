namespace Tovlin.DigEvents.Tasks;

/// <summary>Counts the progress of a task. The table of tasks refers to the subclasses by name.</summary>
public abstract class DigEventTaskProgressManager : TaskCounter<DigEventTaskDynamicEntity>
{
    /// <summary>The total that the game keeps itself; 0 if it keeps none, and the task must count.</summary>
    public virtual int GetAbsoluteValue() => 0;

    public override void Update(int value)
    {
        var absolute = GetAbsoluteValue();
        entity.Progress.Current = absolute < 1 ? entity.Progress.Current + value : absolute;
        _services.DigEvent.OnTaskProgress(entity);
    }
}
