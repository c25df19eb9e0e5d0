namespace Tovlin.DigEvents.Tasks;

/// <summary>Counts for a task of the digging event. The table names it by its class.</summary>
public abstract class DigEventTaskProgressManager : TaskCounter<DigEventTaskDynamicEntity>
{
    /// <summary>The count itself, where the game keeps one; below 1 when it doesn't.</summary>
    public virtual int GetAbsoluteValue() => 0;

    public override void Update(int value)
    {
        var absolute = GetAbsoluteValue();
        entity.Progress.Current = absolute < 1 ? entity.Progress.Current + value : absolute;
        _services.DigEvent.OnTaskProgress(entity);
    }
}
