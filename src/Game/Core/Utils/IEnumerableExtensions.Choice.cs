namespace Tovlin.Core.Utils;

public static partial class IEnumerableExtensions
{
    /// <summary>A random element; the default if the list is empty.</summary>
    public static T? GetRandom<T>(this IReadOnlyList<T> list) => TwGeneral.GetRandom(list);

    /// <summary>Mixes the list so that no element stays in its place.</summary>
    public static void Shuffle<T>(this IList<T> list)
    {
        for (var last = list.Count - 1; last > 0; last--)
            list.Swap(Chance.Shared.Next(last), last);
    }

    /// <summary>Picks a random element. Its chance is in proportion to its weight.</summary>
    /// <param name="sequence">The elements, which are read twice.</param>
    /// <param name="weightSelector">Returns the weight of an element. It is called twice for each.</param>
    public static T? RandomElementByWeight<T>(this IEnumerable<T> sequence, Func<T, float> weightSelector)
    {
        // Added up in the same way as below, so that rounding can't put the threshold above the last sum.
        var total = sequence.Aggregate(0f, (before, element) => before + weightSelector(element));
        var threshold = total * Chance.Shared.Between(0, 1);
        var sum = 0f;
        return sequence.FirstOrDefault(element => threshold <= (sum += weightSelector(element)));
    }
}
