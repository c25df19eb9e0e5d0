using R3;

namespace Tovlin.Core.Utils;

/// <summary>Hands out things for a parent, and takes them back for the next who asks. The last to come back is the first to go.</summary>
public sealed class ComponentPool<T> : IDisposable
    where T : class
{
    private readonly List<T> _inactive;
    private readonly Func<T> _createFunc;
    private readonly Action<Placement?, T>? _actionOnGet;
    private readonly Action<T>? _actionOnRelease;
    private readonly Action<T>? _actionOnDestroy;
    private readonly int _maxSize;
    private readonly bool _collectionCheck;

    /// <param name="createFunc">Makes one when none waits.</param>
    /// <param name="actionOnGet">Readies one for its parent.</param>
    /// <param name="actionOnRelease">Puts one to rest.</param>
    /// <param name="actionOnDestroy">Ends one that is not kept.</param>
    /// <param name="collectionCheck">Giving the same one back twice fails.</param>
    /// <param name="defaultCapacity">For how many there is room from the start.</param>
    /// <param name="maxSize">More than these never wait.</param>
    public ComponentPool(
        Func<T> createFunc,
        Action<Placement?, T>? actionOnGet = null,
        Action<T>? actionOnRelease = null,
        Action<T>? actionOnDestroy = null,
        bool collectionCheck = true,
        int defaultCapacity = 10,
        int maxSize = 10000)
    {
        ArgumentNullException.ThrowIfNull(createFunc);
        if (maxSize <= 0)
            throw new ArgumentException("Max Size must be greater than 0", nameof(maxSize));
        (_createFunc, _actionOnGet, _actionOnRelease, _actionOnDestroy) = (createFunc, actionOnGet, actionOnRelease, actionOnDestroy);
        (_collectionCheck, _inactive, _maxSize) = (collectionCheck, new(defaultCapacity), maxSize);
    }

    public int CountAll { get; private set; }

    public int CountInactive => _inactive.Count;

    public int CountActive => CountAll - CountInactive;

    public T Get(Placement? parent = null)
    {
        var element = _inactive.Count > 0 ? TakeLast() : Create();
        _actionOnGet?.Invoke(parent, element);
        return element;
    }

    /// <summary>Lends one until what is returned is disposed.</summary>
    public IDisposable Get(out T element) => Disposable.Create(element = Get(), Release);

    public void Release(T element)
    {
        if (_collectionCheck && _inactive.Contains(element))
            throw new InvalidOperationException("Trying to release an object that has already been released to the pool.");
        _actionOnRelease?.Invoke(element);
        if (CountInactive < _maxSize)
        {
            _inactive.Add(element);
            return;
        }

        CountAll--;
        _actionOnDestroy?.Invoke(element);
    }

    /// <summary>Ends those that wait, and forgets those that are out.</summary>
    public void Clear()
    {
        if (_actionOnDestroy is not null)
            _inactive.ForEach(_actionOnDestroy);
        _inactive.Clear();
        CountAll = 0;
    }

    public void Dispose() => Clear();

    private T TakeLast()
    {
        var last = _inactive[^1];
        _inactive.RemoveAt(_inactive.Count - 1);
        return last;
    }

    private T Create()
    {
        var element = _createFunc();
        CountAll++;
        return element;
    }
}
