namespace Tovlin.Screens.Environments;

/// <summary>A pool that remembers what it has handed out, so that all of it can be taken back at once.</summary>
public sealed class Pool<T>(Func<T> create, Action<T> onGet, Action<T> onRelease, Action<T> onDestroy)
    where T : Component
{
    private readonly ComponentPool<T> _pool = new(create, (_, item) => onGet(item), onRelease, onDestroy);
    private readonly List<T> _active = [];

    public T Get()
    {
        var item = _pool.Get();
        _active.Add(item);
        return item;
    }

    public void Release(T item)
    {
        _pool.Release(item);
        _active.Remove(item);
    }

    public void Clear()
    {
        while (_active.Count > 0)
            Release(_active[^1]);
    }
}
