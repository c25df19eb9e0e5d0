using System.Diagnostics.CodeAnalysis;

namespace Tovlin.Core.Utils;

/// <summary>Keeps one object for each key. A later one replaces the earlier.</summary>
public class ObjectCache<TKey, TObject>
    where TKey : notnull
{
    private readonly Dictionary<TKey, TObject> _cache = [];

    /// <summary>A new list of all objects.</summary>
    public List<TObject> Items => [.. _cache.Values];

    public void Add(TKey key, TObject item) => _cache[key] = item;

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TObject item) => _cache.TryGetValue(key, out item);

    public bool Contains(TKey key) => _cache.ContainsKey(key);

    public virtual TObject? GetObject(TKey key) => _cache.GetValueOrDefault(key);

    public void Clear() => _cache.Clear();
}
