namespace Tovlin.Core.Utils;

public static partial class IEnumerableExtensions
{
    /// <summary>The value, or the default when the key is missing.</summary>
    public static TValue? TryGet<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue>? dic, TKey tag) =>
        dic is not null && dic.TryGetValue(tag, out var value) ? value : default;

    public static TValue GetOrCreate<TKey, TValue>(this IDictionary<TKey, TValue> dict, TKey key)
        where TValue : new()
    {
        if (!dict.TryGetValue(key, out var value))
            dict[key] = value = new();
        return value;
    }

    /// <summary>
    /// Stores a value, even if the key has one already. Call it with the class name, because the dictionary's own method of this name keeps
    /// the old value.
    /// </summary>
    public static bool TryAdd<TKey, TValue>(Dictionary<TKey, TValue>? dic, TKey key, TValue value)
        where TKey : notnull
    {
        if (dic is null)
            return false;
        dic[key] = value;
        return true;
    }

    public static bool TryRemove<TKey, TValue>(this Dictionary<TKey, TValue>? dic, TKey key)
        where TKey : notnull => dic?.Remove(key) == true;

    /// <summary>Adds the entries with new keys. Existing values stay, and the log names their keys.</summary>
    public static Dictionary<TKey, TValue> AddAllFrom<TKey, TValue>(
        this Dictionary<TKey, TValue> destination, IReadOnlyDictionary<TKey, TValue>? source)
        where TKey : notnull
    {
        foreach (var (key, value) in source ?? new Dictionary<TKey, TValue>())
        {
            if (!destination.TryAdd(key, value))
                Log.Info($"Destination dictionary already contain key: {key}");
        }

        return destination;
    }

    /// <summary>Makes the dictionary hold the same entries as the other, and no more.</summary>
    public static void CopyFrom<TKey, TValue>(this Dictionary<TKey, TValue> destination, IReadOnlyDictionary<TKey, TValue>? source)
        where TKey : notnull
    {
        destination.Clear();
        destination.AddAllFrom(source);
    }

    /// <summary>Moves a value to another key. Returns false if that key is taken, or if there is no value.</summary>
    public static bool TryChangeKey(this Dictionary<int, string> map, int before, int now)
    {
        if (map.ContainsKey(now) || !map.Remove(before, out var value))
            return false;
        map[now] = value;
        return true;
    }
}
