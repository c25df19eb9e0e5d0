using System.Diagnostics.CodeAnalysis;

namespace Tovlin.Core.Utils;

/// <content>Arrays can't change their length, so these methods return a new one or put it into the caller's variable.</content>
public static partial class IEnumerableExtensions
{
    public static T[] GetCopy<T>(this T[] args) => TwGeneral.GetCopy(args);

    public static T[] Resize<T>(this T[]? args, int to)
    {
        var resized = new T[to];
        args?.AsSpan(0, Math.Min(to, args.Length)).CopyTo(resized);
        return resized;
    }

    public static T[] ExpandBy<T>(this T[]? args, int add) => args.Resize((args?.Length ?? 0) + add);

    /// <summary>Swaps two elements. Does nothing if the array is missing or an index is past its end.</summary>
    public static void Swap<T>(ref T[]? array, int a, int b) => TwGeneral.Swap(array, a, b);

    public static void Remove<T>(ref T[] args, int ind) => TwGeneral.Remove(ref args, ind);

    public static void AddAndInit<T>([NotNull] ref T[]? args, int add)
        where T : new() => TwGeneral.AddAndInit(ref args, add);

    /// <returns>The new last element.</returns>
    public static T AddAndInit<T>([NotNull] ref T[]? args)
        where T : new()
    {
        AddAndInit(ref args, 1);
        return args[^1];
    }

    /// <summary>Inserts a new element after this index; -1 puts it in front. An empty array is filled up to the index instead.</summary>
    public static void InsertAfterAndInit<T>([NotNull] ref T[]? args, int ind)
        where T : new()
    {
        if (args is null or [])
            AddAndInit(ref args, ind + 1);
        else
            args = [.. args[..(ind + 1)], new(), .. args[(ind + 1)..]];
    }
}
