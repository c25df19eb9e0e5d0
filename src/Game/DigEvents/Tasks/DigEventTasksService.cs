/*
 * Keeps the event's task list in step with the table, the save and the counters. Create and OnLoad
 * both go through Rebuild, which drops the old list and makes a task for each usable row.
 * OnProgress then recalculates a task after its Current has changed, and Collect moves it to its
 * next stage or ends it. A save leaves out the End value, because CreateEntity derives it from the
 * table.
 */
namespace Tovlin.DigEvents.Tasks;

/// <summary>
/// The tasks of the digging event, which pay knives for progress elsewhere in the game. The target of a stage is added to those of all
/// stages before it.
/// </summary>
public sealed class DigEventTasksService(Context context, GameApi api)
{
    private readonly DigEventContainer.Dynamic _dynamic = context.DynamicData.DigEvent;

    public GameApi Api { get; } = api;

    public static void UpdateProgress(DigEventTaskDynamicEntity entity)
    {
        var progress = entity.Progress;
        var (done, target) = (progress.Current - progress.Start, progress.End - progress.Start);
        // A target of 0 counts as reached, which also avoids a division by zero. The ratio is
        // clamped but the text isn't: 4 done of 3 gives 1 and "4/3".
        progress.ProgressRatio = target == 0 ? 1 : Math.Clamp((float)done / target, 0, 1);
        progress.ProgressString = done.ToReadableString() + "/" + target.ToReadableString();
    }

    public void Create() => Rebuild([]);

    public void OnProgress(DigEventTaskDynamicEntity entity)
    {
        // A Ready task keeps its status, while its Current may already have grown. Collect uses
        // that surplus.
        if (!entity.InProgress)
            return;
        UpdateStatus(entity);
        context.Events.DigEvent.OnTaskUpdated.OnNext(entity);
    }

    /// <summary>Starts the task's next stage. Progress beyond the finished stage counts towards it.</summary>
    public void Collect(DigEventTaskDynamicEntity entity)
    {
        // After the last stage Index equals the number of stages, one past the end.
        if (++entity.Index >= entity.Prototype.TargetsAndRewards.Count)
        {
            entity.Status = DigEventTaskStatus.Collected;
            entity.ProgressManager?.Clear();
            return;
        }

        var progress = entity.Progress;
        // Takes off the finished span before End grows. With Start 10, End 13 and Current 14,
        // Current becomes 11; a next target of 5 moves End to 18, which reads 1/8.
        progress.Current += progress.Start - progress.End;
        progress.End += entity.Prototype.TargetCount(entity.Index);
        UpdateStatus(entity);
    }

    /// <summary>
    /// Index is capped because CreateEntity refuses the past-the-end index of a collected task. The
    /// saved status still marks it as collected.
    /// </summary>
    public void OnSave(PersistentData data) => data.DigEvent.Tasks = _dynamic.Tasks?.ConvertAll(task => new DigEventTaskPersistentItem
    {
        Index = Math.Min(task.Index, task.Prototype.TargetsAndRewards.Count - 1),
        Id = task.Prototype.ID,
        Start = task.Progress.Start,
        Current = task.Progress.Current,
        Status = task.Status,
    });

    public void OnLoad(PersistentData data) => Rebuild(data.DigEvent.Tasks ?? []);

    /// <summary>Creates a task. Returns null if its row has no such stage or names no known counter.</summary>
    public DigEventTaskDynamicEntity? CreateEntity(
        DigEventTaskPrototype prototype, int start, int current, DigEventTaskStatus status, int index, bool isFirstTime)
    {
        if (index >= prototype.TargetsAndRewards.Count)
        {
            Log.Error("DigEventTaskPrototype.Tasks.Count <= index");
            return null;
        }

        var entity = new DigEventTaskDynamicEntity(prototype) { Index = index, Status = status };
        if ((entity.ProgressManager = CreateProgressManager(entity, prototype.Task)) is not { } counter)
            return null;
        // A new task starts from the game's own total, so what was done before doesn't count.
        var progress = entity.Progress;
        (progress.Start, progress.Current) = isFirstTime ? (counter.GetAbsoluteValue(), counter.GetAbsoluteValue()) : (start, current);
        // Gives the same End as Collect does: Start 10 with targets 3 and 5 at index 1 makes 18.
        progress.End = progress.Start + prototype.TargetsAndRewards.Take(index + 1).Sum(stage => stage.Type);
        // A collected task has no stage left to count for.
        if (!entity.Collected)
            counter.Listen();
        UpdateProgress(entity);
        return entity;
    }

    public DigEventTaskProgressManager? CreateProgressManager(DigEventTaskDynamicEntity entity, string? typeName)
    {
        var counter = TypeFactory.Create<DigEventTaskProgressManager>(typeName ?? "");
        if (counter is null)
            Log.Error("daily task have no task " + typeName);
        counter?.Init(context, entity);
        return counter;
    }

    private static void UpdateStatus(DigEventTaskDynamicEntity entity)
    {
        UpdateProgress(entity);
        entity.Status = entity.Progress.ProgressRatio >= 1 ? DigEventTaskStatus.Ready : DigEventTaskStatus.InProgress;
    }

    /// <summary>Removes all tasks and stops their counters.</summary>
    public void Drop()
    {
        // The counters must stop before the list is let go, or they would go on updating discarded
        // tasks.
        _dynamic.Tasks?.ForEach(task => task.ProgressManager?.Clear());
        _dynamic.Tasks = null;
    }

    private void Rebuild(List<DigEventTaskPersistentItem> saved)
    {
        Drop();
        // The table decides what exists: saved tasks without a row vanish, and rows for which
        // CreateEntity returns null are skipped.
        _dynamic.Tasks = [.. context.StaticData.DigEvent.TasksRepository.List.Select(Restore).OfType<DigEventTaskDynamicEntity>()];

        DigEventTaskDynamicEntity? Restore(DigEventTaskPrototype row) => saved.Find(item => item.Id == row.ID) is { } item
            ? CreateEntity(row, item.Start, item.Current, item.Status, item.Index, isFirstTime: false)
            : CreateEntity(row, 0, 0, DigEventTaskStatus.InProgress, 0, isFirstTime: true);
    }
}
