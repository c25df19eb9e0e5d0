using System.Collections;

namespace Tarnwick.Foundation.Collections;

/// <summary>An unlimited array of encodable objects. Only null removes an entry; a default value is stored like any other.</summary>
public partial class CountlessCfg<T> : CfgCountlessBase, IEnumerable<T>
    where T : ICfg, new()
{
    private readonly List<T?> _objs = [];
    private readonly SortedSet<int> _freePlaces = [];

    /// <summary>The indexes that were read from a text and whose elements are still to come.</summary>
    private List<int>? _tmpDecodeInds;

    // The options of the developer page, and the index of the element that it shows.
    private bool _allowAdd = true;
    private bool _allowDelete = true;
    private int _edited = -1;

    /// <summary>The index of the element that an enumeration returned last.</summary>
    public int currentEnumerationIndex { get; private set; }

    public T? this[int index]
    {
        get => Get(index);
        set => Set(index, value);
    }

    public static bool IsDefaultOrNull(T? obj) => TwGeneral.IsDefaultOrNull(obj);

    public virtual T? Get(int index) => GetIfExists(index);

    public virtual T? GetIfExists(int index) => Find(index) is { } fruit ? _objs[fruit.value] : default;

    /// <summary>Returns all elements and their indexes, in ascending order.</summary>
    public List<T> GetAllObjs(out List<int> inds)
    {
        GetAllOrdered(out inds, out var places);
        return places.ConvertAll(place => _objs[place]!);
    }

    public List<T> GetAllObjsNoOrder() => [.. _objs.Where((_, place) => !_freePlaces.Contains(place)).OfType<T>()];

    /// <summary>Enumerates the elements that exist when the enumeration starts.</summary>
    public IEnumerator<T> GetEnumerator()
    {
        foreach (var (element, index) in GetAllObjs(out var inds).Zip(inds).Where(static pair => !IsDefaultOrNull(pair.First)))
        {
            currentEnumerationIndex = index;
            yield return element;
        }
    }

    public override void Clear()
    {
        base.Clear();
        _objs.Clear();
        _freePlaces.Clear();
    }

    public override CfgEncoder Encode()
    {
        var vals = GetAllObjs(out var inds);
        return new CfgEncoder()
            .Add(IndexesTag, inds)
            .Add(ValuesTag, vals)
            .Add_IfNotNegative("brws", _edited)
            .Add(LastTag, lastFreeIndex)
            .Add_Bool("add", _allowAdd)
            .Add_Bool("del", _allowDelete);
    }

    public override void DecodeTag(string key, CfgData data)
    {
        switch (key)
        {
            case IndexesTag:
                data.ToList(out _tmpDecodeInds);
                break;
            case ValuesTag:
                DecodeElements(data);
                break;
            case "brws":
                _edited = data.ToInt();
                break;
            case LastTag:
                lastFreeIndex = data.ToInt();
                break;
            case "add":
                _allowAdd = data.ToBool();
                break;
            case "del":
                _allowDelete = data.ToBool();
                break;
        }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected virtual void Set(int index, T? obj)
    {
        if (Find(index) is { } known)
        {
            _objs[known.value] = obj;
            if (obj is not null)
                return;
            _freePlaces.Add(known.value);
            Remove(index);
        }
        else if (obj is not null && FindOrCreate(index) is { } fruit)
        {
            fruit.value = _freePlaces.Count > 0 ? _freePlaces.Min : _objs.Count;
            _freePlaces.Remove(fruit.value);
            TwGeneral.ForceSet(_objs, fruit.value, obj);
        }
    }

    private void DecodeElements(CfgData data)
    {
        data.ToList(out List<T> vals);
        foreach (var (index, element) in (_tmpDecodeInds ?? []).Zip(vals).Where(static pair => !IsDefaultOrNull(pair.Second)))
            this[index] = element;
        (_tmpDecodeInds, count) = (null, vals.Count);
    }
}
