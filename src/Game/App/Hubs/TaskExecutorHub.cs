namespace Tovlin.App.Hubs;

/// <summary>Windows that wait until the player is back on the main screen. They open one after another.</summary>
public sealed class TaskExecutorHub : IHub
{
    /// <summary>A window that can't open must not keep the calendar and the others waiting for ever.</summary>
    private const int MostFailures = 3;

    private readonly LinkedList<Entity> _tasksForExecute = [];
    private string _lastFuncName = "";

    public void Init(Context context)
    {
    }

    /// <param name="task">Starts the window; nothing of it may run before its turn.</param>
    public void AddToQueue(Func<Task> task) => _tasksForExecute.AddLast(new Entity(task));

    /// <summary>For a door: however often it is tapped while others are first, its window opens once.</summary>
    public void AddToQueueOnce(Func<Task> task)
    {
        if (!_tasksForExecute.Any(entity => entity.GetTask == task))
            AddToQueue(task);
    }

    public void AddToQueueBegin(Func<Task> task) => _tasksForExecute.AddFirst(new Entity(task) { FuncName = task.Method.Name });

    public void Clear() => _tasksForExecute.Clear();

    public bool Any() => _tasksForExecute.Count > 0;

    public override string ToString() => $"{_tasksForExecute.Count} queued; last begun: {_lastFuncName}";

    public async Task Dequeue()
    {
        if (_tasksForExecute.First?.Value is not { } entity)
            return;
        _lastFuncName = entity.FuncName;
        try
        {
            await entity.GetTask();
            _tasksForExecute.Remove(entity);
        }
        catch (OperationCanceledException)
        {
            // The life has ended for which it waited.
            _tasksForExecute.Remove(entity);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"a queued window ({entity.GetTask.Method.Name}) failed");
            if (++entity.Failures >= MostFailures)
                _tasksForExecute.Remove(entity);

            // The loop comes back at once; without a pause a window that fails at once would hold the frame for ever.
            await Flow.NextFrame();
        }
    }

    private sealed class Entity(Func<Task> getTask)
    {
        public Func<Task> GetTask { get; } = getTask;

        /// <summary>Only of those that were put first.</summary>
        public string FuncName { get; init; } = "";

        public int Failures { get; set; }
    }
}
