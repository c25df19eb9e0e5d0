namespace Tovlin.Foundation.Collections;

/// <summary>Something that is drawn with a chance in proportion to its weight.</summary>
public interface IWeighted
{
    double Weight { get; }

    /// <summary>This weight and all before it in the list; see <see cref="ListsExtensions.PrepareMap"/>.</summary>
    double WeightIndex { get; set; }
}

/// <summary>Gives any value a weight.</summary>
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

/// <summary>Draws from lists. Called with the class name in front, like <see cref="TwGeneral"/>.</summary>
public static class ListsExtensions
{
    public static T? GetRandom<T>(IReadOnlyList<T> list) => TwGeneral.GetRandom(list);

    /// <summary>Removes an element quickly: the last one takes its place.</summary>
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

    /// <summary>Adds the weights up, in the order of the list. Needed before drawing, and after every change of order.</summary>
    public static void PrepareMap<T>(IReadOnlyList<T> elements)
        where T : IWeighted
    {
        var sum = 0.0;
        foreach (var element in elements)
            element.WeightIndex = sum += element.Weight;
    }

    /// <summary>The heaviest first.</summary>
    public static void SortWeighed<T>(List<T> elements)
        where T : IWeighted => elements.Sort((a, b) => b.Weight.CompareTo(a.Weight));

    /// <summary>Draws from a prepared list.</summary>
    /// <param name="elements">The list. Elements that were taken out leave their share to the next one.</param>
    /// <param name="isTrial">Favours what stands late in the list.</param>
    public static T? SelectRandomWeighted<T>(IReadOnlyList<T> elements, bool isTrial = false)
        where T : IWeighted => SelectRandomWeighted(elements, Chance.Shared.NextDouble(), isTrial);

    /// <param name="elements">A prepared list.</param>
    /// <param name="random">Where in the sum of all weights to look, from 0 to 1.</param>
    /// <param name="isTrial">Favours what stands late in the list.</param>
    public static T? SelectRandomWeighted<T>(IReadOnlyList<T> elements, double random, bool isTrial = false)
        where T : IWeighted
    {
        if (elements.Count == 0)
            return default;
        var target = elements[^1].WeightIndex * (isTrial ? Math.Sqrt(Math.Clamp(random, 0, 1)) : random);
        var (first, last) = (0, elements.Count - 1);
        while (first < last)
        {
            var middle = (first + last) / 2;
            if (elements[middle].WeightIndex < target)
                first = middle + 1;
            else
                last = middle;
        }

        return elements[first];
    }
}
