using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Foundation.General;

public static partial class TwGeneral
{
    /// <summary>Returns the element at an index, or the default value if the index is out of range.</summary>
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

    /// <summary>Removes and returns the element at an index, or returns the default value if the list is too short.</summary>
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

    /// <summary>Removes up to <paramref name="count"/> elements from the end and returns them in their order.</summary>
    public static List<T> RemoveLast<T>(List<T> list, int count)
    {
        var start = Math.Max(0, list.Count - count);
        var removed = list[start..];
        list.RemoveRange(start, removed.Count);
        return removed;
    }

    /// <summary>Moves an element. The new index refers to the list without the element, and is limited to its range.</summary>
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

    /// <summary>Swaps an element with the next one.</summary>
    public static void Swap<T>(List<T> list, int indexOfFirst) => Swap(list, indexOfFirst, indexOfFirst + 1);

    public static void Swap<T>(List<T> list, int indexA, int indexB) => (list[indexA], list[indexB]) = (list[indexB], list[indexA]);

    /// <summary>Removes elements from the start until at most <paramref name="length"/> are left.</summary>
    public static void SetMaximumLength<T>(List<T> list, int length) => list.RemoveRange(0, Math.Max(0, list.Count - length));

    /// <summary>Adds or removes a value, so that the list contains it or not. Returns true if the list has changed.</summary>
    public static bool SetContains<T>(List<T> list, T value, bool targetState) => targetState ? AddIfNew(list, value) : list.Remove(value);

    public static bool AddIfNew<T>(List<T> list, T val)
    {
        if (list.Contains(val))
            return false;
        list.Add(val);
        return true;
    }

    /// <summary>Sets the element at an index. If the list is too short, it is first filled up with default values.</summary>
    public static void ForceSet<T>(List<T>? list, int index, T val)
    {
        if (list is null || index < 0)
            return;
        while (list.Count <= index)
            list.Add(default!);
        list[index] = val;
    }

    /// <summary>Shortens the list, or adds new elements, until it has exactly this length.</summary>
    public static void ForceSetCount<T>(List<T> list, int count)
        where T : new()
    {
        if (list.Count > count)
            list.RemoveRange(count, list.Count - count);
        while (list.Count < count)
            list.Add(new T());
    }

    /// <summary>Returns the element at an index. If the list is too short, new elements are added first.</summary>
    public static T GetOrCreate<T>(List<T> list, int index)
        where T : new()
    {
        if (index >= list.Count)
            ForceSetCount(list, index + 1);
        return list[index];
    }

    /// <summary>Returns the element at an index. If the list is too short, the given value is set there, after default values.</summary>
    public static T GetOrSet<T>(List<T> list, int index, T defaultValue)
    {
        if (index >= list.Count)
            ForceSet(list, index, defaultValue);
        return list[index];
    }

    /// <summary>Whether an element is exactly of this class. Subclasses don't count.</summary>
    public static bool ContainsInstanceOfType<T>(IEnumerable<T> list, Type type) => list.Any(element => element?.GetType() == type);

    public static T GetElementAt<T>(IEnumerable<T> sequence, int index) => sequence.ElementAt(index);
}
