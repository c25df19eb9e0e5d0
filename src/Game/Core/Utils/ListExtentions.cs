namespace Tovlin.Core.Utils;

/// <summary>Reads the steps of tables for any index, even beyond the last step.</summary>
public static class ListExtentions
{
    public static T? ByIndexOrDefault<T>(this IReadOnlyList<T> list, int index) => list.TryGet(index);

    /// <summary>The element, or the last one if the index is outside of the list.</summary>
    public static T? ByIndexOrLast<T>(this IReadOnlyList<T> list, int index) =>
        TwGeneral.TryGetValue(list, index, out var element) ? element : list.TryGetLast();

    /// <summary>The first element of every key. Call it with the class name, because the framework has a method of the same name.</summary>
    public static IEnumerable<T> DistinctBy<T, TKey>(IEnumerable<T> source, Func<T, TKey> keySelector) => source.DistinctBy(keySelector);

    /// <summary>A new list with the same elements.</summary>
    public static List<T> Clone<T>(this List<T> list) => [.. list];
}

public static class ArrayExtensions
{
    public static void ForEach<T>(this IEnumerable<T> sequence, Action<T> action)
    {
        foreach (var element in sequence)
            action(element);
    }

    public static T? SafeGet<T>(this IReadOnlyList<T> list, int index) => list.TryGet(index);
}

public static class DictionaryExtensions
{
    /// <summary>Adds the value, or changes the one that is there.</summary>
    public static void AddOrUpdate<TKey, TValue>(this IDictionary<TKey, TValue> map, TKey key, TValue value, Func<TValue, TValue> update) =>
        map[key] = map.TryGetValue(key, out var old) ? update(old) : value;

    /// <summary>A new dictionary with the same entries.</summary>
    public static Dictionary<TKey, TValue> Clone<TKey, TValue>(this Dictionary<TKey, TValue> map)
        where TKey : notnull => new(map, map.Comparer);
}
