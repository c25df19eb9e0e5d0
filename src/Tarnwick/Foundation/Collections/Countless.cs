using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Foundation.Collections;

/// <summary>An unlimited array of values. Setting an index to the default value removes the entry.</summary>
public partial class Countless<T> : CountlessBase, IEnumerable<T>
{
    private T?[] _objs = [];
    private int _firstFreeObj;

    /// <summary>The index of the value that an enumeration returned last.</summary>
    public int currentEnumerationIndex { get; private set; }

    /// <summary>The values in their storage order, with default values in free places.</summary>
    protected IReadOnlyList<T?> Stored => _objs;

    public T? this[int index]
    {
        get => Get(index);
        set => Set(index, value);
    }

    public virtual T? GetIfExists(int index) => TryGet(index, out var value) ? value : default;

    public bool TryGet(int index, [MaybeNullWhen(false)] out T value)
    {
        var fruit = Find(index);
        value = fruit is null ? default : _objs[fruit.value];
        return fruit is not null;
    }

    /// <summary>Returns all values and their indexes, in ascending order.</summary>
    public List<T> GetAllObjs(out List<int> inds)
    {
        GetAllOrdered(out inds, out var places);
        return places.ConvertAll(place => _objs[place]!);
    }

    public static void Expand([NotNull] ref T?[]? args, int add) => TwGeneral.ExpandBy(ref args, add);

    /// <summary>Enumerates the values that exist when the enumeration starts.</summary>
    public IEnumerator<T> GetEnumerator()
    {
        var values = GetAllObjs(out var inds);
        for (var i = 0; i < values.Count; i++)
        {
            currentEnumerationIndex = inds[i];
            yield return values[i];
        }
    }

    public override void Clear()
    {
        base.Clear();
        _objs = [];
        _firstFreeObj = 0;
    }

    protected virtual T? Get(int index) => GetIfExists(index);

    protected virtual void Set(int index, T? value)
    {
        if (TwGeneral.IsDefaultOrNull(value))
            RemoveAt(index);
        else if (Find(index) is { } known)
            _objs[known.value] = value;
        else if (FindOrCreate(index) is { } fruit)
        {
            fruit.value = FindFreePlace();
            _objs[fruit.value] = value;
        }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private void RemoveAt(int index)
    {
        if (Find(index) is not { } fruit)
            return;
        _objs[fruit.value] = default;
        _firstFreeObj = Math.Min(_firstFreeObj, fruit.value);
        Remove(index);
    }

    /// <summary>Returns the lowest free place in the storage.</summary>
    private int FindFreePlace()
    {
        while (_firstFreeObj < _objs.Length && !TwGeneral.IsDefaultOrNull(_objs[_firstFreeObj]))
            _firstFreeObj++;
        if (_firstFreeObj == _objs.Length)
            Expand(ref _objs, BranchSize);
        return _firstFreeObj;
    }
}
