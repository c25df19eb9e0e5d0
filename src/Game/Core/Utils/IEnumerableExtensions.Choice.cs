namespace Tovlin.Core.Utils;

public static partial class IEnumerableExtensions
{
    /// <summary>Any element; the default of an empty list.</summary>
    public static T? GetRandom<T>(this IReadOnlyList<T> list) => TwGeneral.GetRandom(list);

    /// <summary>Mixes the list so that no element stays where it was.</summary>
    public static void Shuffle<T>(this IList<T> list)
    {
        for (var last = list.Count - 1; last > 0; last--)
            list.Swap(Chance.Shared.Next(last), last);
    }

    /// <summary>Picks with a chance in proportion to the weights.</summary>
    /// <param name="sequence">What to pick from. It is walked twice.</param>
    /// <param name="weightSelector">Asked twice for each element.</param>
    public static T? RandomElementByWeight<T>(this IEnumerable<T> sequence, Func<T, float> weightSelector)
    {
        // Added up in the same way as below, so that rounding never leaves the threshold out of reach.
        var total = sequence.Aggregate(0f, (before, element) => before + weightSelector(element));
        var threshold = total * Chance.Shared.Between(0, 1);
        var sum = 0f;
        return sequence.FirstOrDefault(element => threshold <= (sum += weightSelector(element)));
    }
}
