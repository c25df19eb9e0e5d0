namespace Tovlin.App.Hubs;

/// <summary>Windows that wait until the player is back on the main screen. They open one after another.</summary>
public sealed class TaskExecutorHub : IHub
{
    /// <summary>A window that has failed this often is dropped, so that it doesn't hold up the calendar and the other windows.</summary>
    private const int MostFailures = 3;

    private readonly LinkedList<Entity> _tasksForExecute = [];
    private string _lastFuncName = "";

    public void Init(Context context)
    {
    }

    /// <param name="task">Opens the window. It is called when the window's turn has come.</param>
    public void AddToQueue(Func<Task> task) => _tasksForExecute.AddLast(new Entity(task));

    /// <summary>Queues a window, unless it is queued already. For buttons that the player may tap several times meanwhile.</summary>
    public void AddToQueueOnce(Func<Task> task)
    {
        if (!_tasksForExecute.Any(entity => entity.GetTask == task))
            AddToQueue(task);
    }

    /// <summary>Queues a window before all others.</summary>
    public void AddToQueueBegin(Func<Task> task) => _tasksForExecute.AddFirst(new Entity(task) { FuncName = task.Method.Name });

    public void Clear() => _tasksForExecute.Clear();

    public bool Any() => _tasksForExecute.Count > 0;

    public override string ToString() => $"{_tasksForExecute.Count} queued; last begun: {_lastFuncName}";

    /// <summary>Opens the first window of the queue and waits until it has closed.</summary>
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
            // The life for which the window waited has ended.
            _tasksForExecute.Remove(entity);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"a queued window ({entity.GetTask.Method.Name}) failed");
            if (++entity.Failures >= MostFailures)
                _tasksForExecute.Remove(entity);

            // The game loop tries again at once. Without this pause, a window that fails immediately would block the frame for ever.
            await Flow.NextFrame();
        }
    }

    private sealed class Entity(Func<Task> getTask)
    {
        public Func<Task> GetTask { get; } = getTask;

        /// <summary>The name of the method; only set by <see cref="AddToQueueBegin"/>.</summary>
        public string FuncName { get; init; } = "";

        public int Failures { get; set; }
    }
}
