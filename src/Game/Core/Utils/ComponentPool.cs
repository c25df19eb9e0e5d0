using R3;

namespace Tovlin.Core.Utils;

/// <summary>
/// Hands out objects, and keeps those that are returned for the next caller. The one that was returned last is handed out first.
/// </summary>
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

    /// <param name="createFunc">Creates an object if none is kept.</param>
    /// <param name="actionOnGet">Prepares an object for its parent.</param>
    /// <param name="actionOnRelease">Switches off an object that is returned.</param>
    /// <param name="actionOnDestroy">Destroys an object that isn't kept.</param>
    /// <param name="collectionCheck">Whether returning the same object twice throws.</param>
    /// <param name="defaultCapacity">For how many kept objects there is room from the start.</param>
    /// <param name="maxSize">How many objects are kept at most.</param>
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

    /// <summary>Hands out an object until the result is disposed.</summary>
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

    /// <summary>Destroys the kept objects, and stops counting those that are in use.</summary>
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
