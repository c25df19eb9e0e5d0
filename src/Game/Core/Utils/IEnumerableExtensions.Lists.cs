using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Tovlin.Core.Utils;

/// <summary>Reads and changes collections. Many of these methods accept a missing list or an index outside of it.</summary>
public static partial class IEnumerableExtensions
{
    public static bool IsNullOrEmpty([NotNullWhen(false)] this ICollection? collection) => collection is null or { Count: 0 };

    public static List<T>? NullIfEmpty<T>(this List<T>? list) => list is { Count: > 0 } ? list : null;

    /// <summary>For logs: the count, or "NULL".</summary>
    public static string CountToString(this ICollection? list) => list is null ? "NULL" : $"{list.Count}";

    public static int TotalCount(this IEnumerable<List<int>> lists) => lists.Sum(list => list.Count);

    /// <summary>The element, or the default if the index is outside of the list.</summary>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static T? TryGet<T>(this IReadOnlyList<T>? list, int index, T? defaultValue = default) =>
        TwGeneral.TryGet(list, index, defaultValue);

    public static object? TryGetObj(this IList? list, int index) =>
        list is not null && index >= 0 && index < list.Count ? list[index] : null;

    /// <summary>The last element, or the default when there is none.</summary>
    public static T? TryGetLast<T>(this IReadOnlyList<T>? list) => TwGeneral.TryGetLast(list);

    /// <inheritdoc cref="TryGetLast"/>
    public static T? Last<T>(this List<T> list) => list.TryGetLast();

    public static List<T> WrapToList<T>(this T obj) => [obj];

    /// <summary>Removes an element and returns it. Returns the default if the index is outside of the list.</summary>
    public static T? TryTake<T>(this List<T>? list, int index)
    {
        if (TwGeneral.TryGetValue(list, index, out var element))
            list!.RemoveAt(index);
        return element;
    }

    public static T RemoveLast<T>(this List<T> list) => TwGeneral.RemoveLast(list);

    /// <summary>Removes up to <paramref name="count"/> elements from the end and returns them in their order.</summary>
    public static List<T> RemoveLast<T>(this List<T> list, int count) => TwGeneral.RemoveLast(list, count);

    /// <summary>Removes the elements after the first <paramref name="maxCountLeft"/>. Returns whether there were any.</summary>
    public static bool TryRemoveTill<T>(this List<T>? list, int maxCountLeft)
    {
        if (list is null || list.Count <= maxCountLeft)
            return false;
        list.RemoveRange(maxCountLeft, list.Count - maxCountLeft);
        return true;
    }

    public static bool AddIfNew<T>(this List<T> list, T val) => TwGeneral.AddIfNew(list, val);

    public static List<string> TryAddIfNewAndNotAmpty(this List<string> list, string? text)
    {
        if (text.IsValid())
            list.AddIfNew(text);
        return list;
    }

    /// <summary>Sets an element; a list that is too short grows by default values.</summary>
    public static void ForceSet<T>(this List<T>? list, int index, T val) => TwGeneral.ForceSet(list, index, val);

    public static int TryGetIndex<T>(this List<T>? list, T? obj) => list is null || obj is null ? -1 : list.IndexOf(obj);

    /// <summary>The index of the element, which is added if it is new. Returns -1 if the list or the element is missing.</summary>
    public static int TryGetIndexOrAdd<T>(this List<T>? list, T? obj)
    {
        var index = list.TryGetIndex(obj);
        if (index >= 0 || list is null || obj is null)
            return index;
        list.Add(obj);
        return list.Count - 1;
    }

    /// <summary>Moves an element. The new index counts in the list without it.</summary>
    public static void Move<T>(this List<T> list, int oldIndex, int newIndex) => TwGeneral.Move(list, oldIndex, newIndex);

    /// <summary>Moves an element to the front, or adds it there if it is new.</summary>
    public static void SetFirst<T>(this List<T> list, T value)
    {
        var index = list.IndexOf(value);
        if (index < 0)
            list.Insert(0, value);
        else
            list.Move(index, 0);
    }

    /// <summary>Exchanges an element with the next one.</summary>
    public static void Swap<T>(this List<T> list, int indexOfFirst) => TwGeneral.Swap(list, indexOfFirst);

    public static void Swap<T>(this IList<T> list, int indexA, int indexB) => (list[indexA], list[indexB]) = (list[indexB], list[indexA]);

    /// <summary>The name, with a number behind it if the list has that name already.</summary>
    public static string GetUniqueName<T>(this string s, IReadOnlyCollection<T> list)
    {
        var name = s;
        for (var number = 1; list.Any(other => other!.ToString() == name); number++)
            name = s + number;
        return name;
    }
}
