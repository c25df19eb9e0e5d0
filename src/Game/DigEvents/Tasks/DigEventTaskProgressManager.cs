using R3;

namespace Tovlin.DigEvents.Tasks;

/// <summary>Counts one kind of event of the game for a task. The table names it by its class.</summary>
public abstract class DigEventTaskProgressManager
{
    protected DigEventTaskDynamicEntity entity = null!;
    protected Context _context = null!;
    protected DynamicData _dynamic = null!;
    protected StaticData _static = null!;
    protected Events _events = null!;
    protected Services _services = null!;

    private IDisposable? _disposable;

    public void Init(Context context, DigEventTaskDynamicEntity task)
    {
        (_context, _services, entity) = (context, context.Services, task);
        (_dynamic, _static, _events) = (context.DynamicData, context.StaticData, context.Events);
    }

    /// <summary>By how much the count grows, each time that it does.</summary>
    public abstract Observable<int> Bind();

    /// <summary>The count itself, where the game keeps one; below 1 when it doesn't.</summary>
    public virtual int GetAbsoluteValue() => 0;

    public virtual void Update(int value)
    {
        var absolute = GetAbsoluteValue();
        entity.Progress.Current = absolute < 1 ? entity.Progress.Current + value : absolute;
        _services.DigEvent.OnTaskProgress(entity);
    }

    public void Listen() => _disposable = Bind().Subscribe(Update);

    public void Clear() => _disposable?.Dispose();

    protected static Observable<int> Each<T>(Observable<T> source) => source.Select(_ => 1);
}
