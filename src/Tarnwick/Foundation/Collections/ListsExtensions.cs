namespace Tarnwick.Foundation.Collections;

/// <summary>An object that is picked at random with a probability in proportion to its weight.</summary>
public interface IWeighted
{
    double Weight { get; }

    /// <summary>The sum of this weight and all weights before it in the list. Set by <see cref="ListsExtensions.PrepareMap"/>.</summary>
    double WeightIndex { get; set; }
}

/// <summary>A value of any type with a weight.</summary>
public sealed class SimpleWeighted<T> : IWeighted
{
    public SimpleWeighted()
    {
    }

    public SimpleWeighted(T value, double weight) => (Value, Weight) = (value, weight);

    public T? Value { get; set; }

    public double Weight { get; set; }

    public double WeightIndex { get; set; }
}

/// <summary>Picks random elements from lists. Called with the class name, like <see cref="TwGeneral"/>.</summary>
public static class ListsExtensions
{
    /// <summary>Separate random numbers, which don't change the random events of the game.</summary>
    private static Chance Generator => World.Current.Slot<OwnChance>().Chance;

    public static T? GetRandom<T>(IReadOnlyList<T> list) => list.Count == 0 ? default : list[Generator.Next(list.Count)];

    /// <summary>Removes an element quickly, by moving the last element to its place.</summary>
    public static void RemoveUnordered<T>(List<T> list, T item)
    {
        var index = list.IndexOf(item);
        if (index >= 0)
            RemoveUnorderedAt(list, index);
    }

    public static void RemoveUnorderedAt<T>(List<T> list, int index)
    {
        list[index] = list[^1];
        list.RemoveAt(list.Count - 1);
    }

    /// <summary>
    /// Calculates the sums of the weights, in the order of the list. Required before picking, and after the order has changed.
    /// </summary>
    public static void PrepareMap<T>(IReadOnlyList<T> elements)
        where T : IWeighted
    {
        var sum = 0.0;
        foreach (var element in elements)
            element.WeightIndex = sum += element.Weight;
    }

    /// <summary>Sorts elements by weight, the heaviest first.</summary>
    public static void SortWeighed<T>(List<T> elements)
        where T : IWeighted => elements.Sort(BaseComparerContainer<T>.ComparerRaw);

    /// <summary>Picks an element from a prepared list. If elements have been removed since, their share goes to the next element.</summary>
    /// <param name="isTrial">Prefers elements near the end of the list.</param>
    public static T? SelectRandomWeighted<T>(List<T> elements, bool isTrial = false, IComparer<T>? comparer = null)
        where T : IWeighted, new() => SelectRandomWeighted(elements, Generator.NextDouble(), isTrial, comparer);

    public static T? SelectRandomWeighted<T>(List<T> elements, double nextDouble, bool isTrial, IComparer<T>? comparer = null)
        where T : IWeighted, new() =>
        SelectRandomWeighted(elements, isTrial ? Math.Sqrt(Math.Clamp(nextDouble, 0, 1)) : nextDouble, comparer);

    /// <param name="random">The position in the sum of all weights, from 0 to 1.</param>
    /// <param name="comparer">The order of the list, if it isn't sorted by the sums of the weights.</param>
    public static T? SelectRandomWeighted<T>(List<T> elements, double random, IComparer<T>? comparer = null)
        where T : IWeighted, new()
    {
        if (elements.Count == 0)
            return default;
        var probe = new T { WeightIndex = elements[^1].WeightIndex * random };
        var place = elements.BinarySearch(probe, comparer ?? BaseComparerContainer<T>.Comparer);
        return elements[Math.Min(place < 0 ? ~place : place, elements.Count - 1)];
    }

    public static class BaseComparerContainer<T>
        where T : IWeighted
    {
        public static readonly IWeightedComparer<T> Comparer = new();
        public static readonly IWeightedRawComparer<T> ComparerRaw = new();
    }

    /// <summary>Compares the sums of the weights, the smallest first.</summary>
    public sealed class IWeightedComparer<T> : IComparer<T>
        where T : IWeighted
    {
        public int Compare(T? x, T? y) => (x?.WeightIndex ?? 0).CompareTo(y?.WeightIndex ?? 0);
    }

    /// <summary>Compares the weights, the heaviest first.</summary>
    public sealed class IWeightedRawComparer<T> : IComparer<T>
        where T : IWeighted
    {
        public int Compare(T? x, T? y) => (y?.Weight ?? 0).CompareTo(x?.Weight ?? 0);
    }

    private sealed class OwnChance
    {
        public Chance Chance { get; } = new((World.Current.Options.Seed ?? Time.UtcNow.Ticks) + 1);
    }
}
