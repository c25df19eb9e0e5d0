using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Foundation.General;

public static partial class TwGeneral
{
    /// <summary>Makes an array longer. The new slots have the default value. A null array counts as empty.</summary>
    public static void ExpandBy<T>([NotNull] ref T[]? array, int add) => Resize(ref array, (array?.Length ?? 0) + add);

    /// <summary>Makes an array longer and creates a new element in each new slot.</summary>
    public static void AddAndInit<T>([NotNull] ref T[]? array, int add)
        where T : new()
    {
        var old = array?.Length ?? 0;
        ExpandBy(ref array, add);
        for (var i = old; i < array.Length; i++)
            array[i] = new T();
    }

    /// <summary>
    /// Changes the length of an array. The result is always a new array, so other references to the old one see no change.
    /// </summary>
    public static void Resize<T>([NotNull] ref T[]? array, int to)
    {
        var old = array ?? [];
        array = new T[to];
        Array.Copy(old, array, Math.Min(old.Length, to));
    }

    public static void Remove<T>(ref T[] array, int ind) => array = [.. array[..ind], .. array[(ind + 1)..]];

    public static T[] GetCopy<T>(T[] array) => [.. array];

    /// <summary>Swaps two elements. Does nothing if the array is null or an index is beyond its end.</summary>
    public static void Swap<T>(T[]? array, int a, int b)
    {
        if (array is not null && a != b && a < array.Length && b < array.Length)
            (array[a], array[b]) = (array[b], array[a]);
    }
}
