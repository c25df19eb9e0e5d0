using R3;

namespace Tovlin.Progression.DailyTasks;

/// <summary>Counts one kind of event in the game, for a daily task or for a task of the digging event.</summary>
public abstract class TaskCounter<TEntity>
    where TEntity : class
{
    protected TEntity entity = null!;
    protected Context _context = null!;
    protected DynamicData _dynamic = null!;
    protected StaticData _static = null!;
    protected Events _events = null!;
    protected Services _services = null!;

    private IDisposable? _disposable;

    public virtual void Init(Context context, TEntity task)
    {
        (_context, _services, entity) = (context, context.Services, task);
        (_dynamic, _static, _events) = (context.DynamicData, context.StaticData, context.Events);
    }

    /// <summary>Emits whenever the count grows, with the amount by which it grows.</summary>
    public abstract Observable<int> Bind();

    public abstract void Update(int value);

    public void Listen() => _disposable = Bind().Subscribe(Update);

    public void Clear() => _disposable?.Dispose();

    protected static Observable<int> Each<T>(Observable<T> source) => source.Select(_ => 1);
}
