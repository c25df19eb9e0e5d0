using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Foundation.General;

public static partial class TwGeneral
{
    /// <summary>The element of a list or array, or the default when there is no such place.</summary>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static T? TryGet<T>(IReadOnlyList<T>? list, int index, T? defaultValue = default) =>
        TryGetValue(list, index, out var value) ? value : defaultValue;

    public static bool TryGetValue<T>(IReadOnlyList<T>? list, int index, [MaybeNullWhen(false)] out T value)
    {
        var found = list is not null && index >= 0 && index < list.Count;
        value = found ? list![index] : default;
        return found;
    }

    public static T? TryGetLast<T>(IReadOnlyList<T>? list) => TryGet(list, (list?.Count ?? 0) - 1);

    /// <summary>Takes an element out of the list, or gives the default when the list is too short.</summary>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static T? TryTake<T>(List<T>? list, int index, T? defaultValue = default)
    {
        if (list is null or [] || index >= list.Count)
            return defaultValue;
        var taken = list[index];
        list.RemoveAt(index);
        return taken;
    }

    public static T? TryTakeLast<T>(List<T> list) => list.Count == 0 ? default : RemoveLast(list);

    public static T RemoveLast<T>(List<T> list)
    {
        var last = list[^1];
        list.RemoveAt(list.Count - 1);
        return last;
    }

    /// <summary>Takes up to so many elements off the end; they keep their order.</summary>
    public static List<T> RemoveLast<T>(List<T> list, int count)
    {
        var start = Math.Max(0, list.Count - count);
        var removed = list[start..];
        list.RemoveRange(start, removed.Count);
        return removed;
    }

    /// <summary>Moves an element; the new place counts in the list without it. One past an end means that end.</summary>
    public static void Move<T>(List<T> list, int oldIndex, int newIndex)
    {
        if (oldIndex == newIndex)
            return;
        var moved = list[oldIndex];
        list.RemoveAt(oldIndex);
        list.Insert(Math.Clamp(newIndex, 0, list.Count), moved);
    }

    public static T MoveFirstToLast<T>(List<T> list)
    {
        var first = list[0];
        Move(list, 0, list.Count - 1);
        return first;
    }

    /// <summary>Exchanges an element with the next one.</summary>
    public static void Swap<T>(List<T> list, int indexOfFirst) => Swap(list, indexOfFirst, indexOfFirst + 1);

    public static void Swap<T>(List<T> list, int indexA, int indexB) => (list[indexA], list[indexB]) = (list[indexB], list[indexA]);

    /// <summary>Drops the oldest elements, those in front, until no more than so many are left.</summary>
    public static void SetMaximumLength<T>(List<T> list, int length) => list.RemoveRange(0, Math.Max(0, list.Count - length));

    /// <summary>Sees to it that the list holds a value, or doesn't. True when the list has changed.</summary>
    public static bool SetContains<T>(List<T> list, T value, bool targetState) => targetState ? AddIfNew(list, value) : list.Remove(value);

    public static bool AddIfNew<T>(List<T> list, T val)
    {
        if (list.Contains(val))
            return false;
        list.Add(val);
        return true;
    }

    /// <summary>Sets an element; a list that is too short grows by default values.</summary>
    public static void ForceSet<T>(List<T>? list, int index, T val)
    {
        if (list is null || index < 0)
            return;
        while (list.Count <= index)
            list.Add(default!);
        list[index] = val;
    }

    /// <summary>Cuts the list, or adds new elements, until it holds exactly so many.</summary>
    public static void ForceSetCount<T>(List<T> list, int count)
        where T : new()
    {
        if (list.Count > count)
            list.RemoveRange(count, list.Count - count);
        while (list.Count < count)
            list.Add(new T());
    }

    /// <summary>The element at a place; a list that is too short grows by new elements.</summary>
    public static T GetOrCreate<T>(List<T> list, int index)
        where T : new()
    {
        if (index >= list.Count)
            ForceSetCount(list, index + 1);
        return list[index];
    }

    /// <summary>The element at a place; in a list that is too short it becomes the given one, with default values before it.</summary>
    public static T GetOrSet<T>(List<T> list, int index, T defaultValue)
    {
        if (index >= list.Count)
            ForceSet(list, index, defaultValue);
        return list[index];
    }

    /// <summary>Some element is exactly of this class; a subclass doesn't count.</summary>
    public static bool ContainsInstanceOfType<T>(IEnumerable<T> list, Type type) => list.Any(element => element?.GetType() == type);

    public static T GetElementAt<T>(IEnumerable<T> sequence, int index) => sequence.ElementAt(index);
}
