using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Foundation.General;

public static partial class TwGeneral
{
    public static T? GetRandom<T>(IReadOnlyList<T>? list) => IsChoice(list, out var only) ? list[Chance.Shared.Next(list.Count)] : only;

    /// <summary>
    /// Picks a random element, but not the one picked last time. The element after that one is twice as likely as the others.
    /// </summary>
    /// <param name="list">The list from which to pick.</param>
    /// <param name="previous">The index of the last pick, -1 at first. It is updated if the list has at least two elements.</param>
    public static T? GetRandom<T>(IReadOnlyList<T>? list, ref int previous)
    {
        if (!IsChoice(list, out var only))
            return only;
        var picked = Chance.Shared.Next(list.Count);
        if (picked == previous)
            picked = (picked + 1) % list.Count;
        previous = picked;
        return list[picked];
    }

    /// <summary>Returns the value of a random entry.</summary>
    public static TValue? GetRandom<TKey, TValue>(IReadOnlyDictionary<TKey, TValue>? dictionary) => dictionary?.Count switch
    {
        null or 0 => default,
        1 => GetElementAt(dictionary, 0).Value,
        var count => GetElementAt(dictionary, Chance.Shared.Next(count.Value)).Value,
    };

    /// <summary>Picks a random element with a probability in proportion to its weight. Weights must not be negative.</summary>
    public static T? GetRandomByWeight<T>(IReadOnlyList<T>? sequence, Func<T, float> weightSelector, Chance? chance = null)
    {
        if (sequence is null or { Count: 0 })
        {
            TwLog.ChillLogger.LogErrorOnce(
                () => F("{0}: List<{1}> is {2}", nameof(GetRandomByWeight), typeof(T).Name, sequence is null ? "NULL" : "Empty"),
                F("{0} grnd", typeof(T)));
            return default;
        }

        if (sequence.Count == 1)
            return sequence[0];
        var total = 0f;
        foreach (var element in sequence)
            total += weightSelector(element);
        var drawn = (chance ?? Chance.Shared).Between(0, total);
        var sum = 0f;
        foreach (var element in sequence)
        {
            sum += weightSelector(element);
            if (drawn <= sum)
                return element;
        }

        return sequence[0];
    }

    /// <summary>Whether there are at least two elements. Otherwise, no random number may be used up.</summary>
    private static bool IsChoice<T>([NotNullWhen(true)] IReadOnlyList<T>? list, out T? only)
    {
        only = TryGet(list, 0);
        return list?.Count > 1;
    }
}
