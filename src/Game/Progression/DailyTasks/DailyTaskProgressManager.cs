using R3;

namespace Tovlin.Progression.DailyTasks;

/// <summary>Counts an event of the game for a task. The table names the class without its "DailyTask".</summary>
public abstract class DailyTaskProgressManager
{
    protected Events _events = null!;

    private IDisposable? _disposable;
    private DailyTaskEntity _entity = null!;
    private Services _services = null!;

    public void Init(Context context, DailyTaskEntity entity)
    {
        (_entity, _events, _services) = (entity, context.Events, context.Services);
        _disposable = Bind().Subscribe(Update);
    }

    public void Clear() => _disposable?.Dispose();

    public virtual void Update(int value)
    {
        _entity.Progress.Current += value;
        _services.DailyTasks.OnProgress(_entity);
    }

    /// <summary>What is to be added, as it happens.</summary>
    protected abstract Observable<int> Bind();

    protected static Observable<int> OneForEach<T>(Observable<T> source) => source.Select(_ => 1);
}
