/*
 * Creates, saves, restores and pays out the daily tasks, working on the shared data that the
 * constructor takes from the context. CreateEntity turns a table row into a task and gives it a
 * counter; the counter adds to the progress and calls OnProgress, which makes the task Ready once
 * the ratio is 1. Claim then turns Ready into Collected and adds the points. Changes go out
 * through OnUpdated, to which the alert of the main screen listens. Reset, OnLoad and OnDeath
 * replace the whole list, and the old counters are stopped first.
 */
using R3;

namespace Tovlin.Progression.DailyTasks;

/// <summary>The small tasks of a day. They give points, and certain scores bring rewards.</summary>
public sealed class DailyTasksService : IService
{
    private readonly Context _context;
    private readonly DailyTasksContainer.Static _static;
    private readonly DailyTasksContainer.Dynamic _dynamic;
    private readonly DailyTasksContainer.Events _events;
    private IDisposable? _alertWatch;

    public DailyTasksService(Context context)
    {
        _context = context;
        _static = context.StaticData.DailyTasks;
        _dynamic = context.DynamicData.DailyTasks;
        _events = context.Events.DailyTasks;
        // Loading runs through WhenAllLoaded because Reset needs the level of the job, which
        // belongs to other loaded data.
        context.Events.SaveLoad.LoadAfterDeath += data => context.Events.SaveLoad.WhenAllLoaded(() => OnDeath(data));
        context.Events.SaveLoad.AfterDataLoaded += data => context.Events.SaveLoad.WhenAllLoaded(() => OnLoad(data));
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        context.Events.MainScreen.OnScreenReady.Subscribe(_ => SubscribeMainScreenAlert());
    }

    public void CheckTimeAndReset()
    {
        _dynamic.ResetTime = Midnight.Within(_dynamic.ResetTime);
        if (_dynamic.ResetTime < Time.LocalNow)
            Reset();
    }

    /// <summary>Makes new tasks that fit the present job, and sets the points to 0.</summary>
    public void Reset()
    {
        // Both ends of the range count: a row from 2 until 5 fits the levels 2, 3, 4 and 5.
        var level = _context.DynamicData.Work.Level;
        Replace(_static.List.Where(row => row.FromLevel <= level && level <= row.UntilLevel)
            .Select(row => CreateEntity(row, DailyTaskStatus.InProgress, 0)));
        _dynamic.Score = 0;
        _dynamic.ResetTime = Midnight.Next;
        // Sent last, so that listeners already find the new list, score and reset time.
        _events.OnUpdated.OnNext(null);
    }

    public void ResetDailyTasksAfterFtue() => Reset();

    /// <summary>Claims the points of a ready task. Returns the reward for the new score, if there is one; the caller pays it.</summary>
    public DailyTaskRewardPrototype? Claim(DailyTaskEntity entity)
    {
        // The status isn't checked here, so the caller must pass a Ready task. The points go in
        // first because CurrentReward compares the new total: 30 points and a task worth 10 find
        // the row for 40.
        AddScore(entity.Prototype.Score);
        entity.Status = DailyTaskStatus.Collected;
        _events.OnUpdated.OnNext(entity);
        return CurrentReward();
    }

    public void AddScore(int count) => _dynamic.Score += count;

    /// <summary>The reward for exactly the present score; null if there is none.</summary>
    public DailyTaskRewardPrototype? CurrentReward() => _static.Rewards.Find(row => row.Score == _dynamic.Score);

    public DailyTaskEntity CreateEntity(DailyTaskPrototype prototype, DailyTaskStatus status, int progress)
    {
        // "WatchAd:3" gives the counter name "WatchAd" and End = 3.
        var parts = prototype.Task.Split(':', StringSplitOptions.TrimEntries);
        var entity = new DailyTaskEntity
        {
            Prototype = prototype,
            Status = status,
            Progress = new() { End = parts.ElementAtOrDefault(1).ToInt(), Current = progress },
        };
        // A Ready task has nothing left to count, so it gets no counter. Progress must be set
        // before this, because the counter writes to it.
        if (status != DailyTaskStatus.Ready)
            entity.ProgressManager = CreateProgressManager(entity, parts[0]);
        // Fills ratio and text for a task that has had no event yet. It doesn't change the status.
        UpdateProgress(entity);
        return entity;
    }

    public DailyTaskProgressManager? CreateProgressManager(DailyTaskEntity entity, string typeName)
    {
        var manager = TypeFactory.Create<DailyTaskProgressManager>("DailyTask" + typeName);
        // With an unknown name the task stays in the list, but nothing moves its progress.
        if (manager is null)
            Log.Error("daily task have no task " + typeName);
        manager?.Init(_context, entity);
        return manager;
    }

    public void UpdateProgress(DailyTaskEntity entity)
    {
        var progress = entity.Progress;
        // A task without a number is done after its first event.
        progress.ProgressRatio = Math.Clamp((float)progress.Current / Math.Max(1, progress.End), 0, 1);
        progress.ProgressString = $"{progress.Current.ToReadableString()}/{progress.End.ToReadableString()}";
    }

    public void OnProgress(DailyTaskEntity entity)
    {
        // A counter stays subscribed after its task is ready, so later events still arrive and are
        // dropped here.
        if (entity.Status != DailyTaskStatus.InProgress)
            return;
        UpdateProgress(entity);
        if (entity.Progress.ProgressRatio >= 1)
            entity.Status = DailyTaskStatus.Ready;
        _events.OnUpdated.OnNext(entity);
    }

    public bool AnyTaskReadyTasks() => _dynamic.List.Exists(task => task.Status == DailyTaskStatus.Ready);

    private void SubscribeMainScreenAlert()
    {
        // The screen can become ready more than once. The subscription is made only the first
        // time, but the alert is set each time.
        _alertWatch ??= _events.OnUpdated.Subscribe(_ => UpdateAlert());
        UpdateAlert();
    }

    private void UpdateAlert() => _context.DynamicData.MainScreen.DailyTasksAlert?.SetState(AnyTaskReadyTasks());

    private void Replace(IEnumerable<DailyTaskEntity> tasks)
    {
        // Without this, the old counters would go on reporting tasks that are no longer in the
        // list. The query in tasks is lazy, so the new counters are created only in the next line.
        _dynamic.List.ForEach(task => task.ProgressManager?.Clear());
        _dynamic.List = [.. tasks];
    }

    /// <summary>
    /// Only id, count and status of a task are stored; its goal, text and points come from the
    /// table again in OnLoad.
    /// </summary>
    private void OnSave(PersistentData data) => data.DailyTasks = new()
    {
        Score = _dynamic.Score,
        List = _dynamic.List.ConvertAll(
            task => new DailyTaskPersistent { Id = task.Prototype.ID, Value = task.Progress.Current, Status = task.Status }),
        ResetTime = _dynamic.ResetTime,
    };

    private void OnLoad(PersistentData data)
    {
        var saved = data.DailyTasks;
        if (saved.List is null || saved.ResetTime < Time.LocalNow)
        {
            Reset();
            return;
        }

        // The join keeps the saved order and drops tasks whose id is no longer in the table.
        Replace(
            from task in saved.List join row in _static.List on task.Id equals row.ID select CreateEntity(row, task.Status, task.Value));
        _dynamic.Score = saved.Score;
        _dynamic.ResetTime = saved.ResetTime;
    }

    private void OnDeath(PersistentData data)
    {
        Reset();
        _events.OnUpdated.OnNext(null);
    }
}
