using System.Collections;

namespace Tarnwick.Foundation.Collections;

/// <summary>An unlimited array of whole numbers. Setting an index to 0 removes the entry.</summary>
public partial class CountlessInt : CfgCountlessBase, IEnumerable<int>
{
    /// <summary>The index of the number that an enumeration returned last.</summary>
    public int currentEnumerationIndex { get; private set; }

    public int this[int index]
    {
        get => Find(index)?.value ?? 0;
        set
        {
            if (value == 0)
                Remove(index);
            else if (FindOrCreate(index) is { } fruit)
                fruit.value = value;
        }
    }

    /// <summary>Adds to a number. If the result is 0, the entry stays until it is set to 0.</summary>
    public void Add(int index, int amount)
    {
        if (FindOrCreate(index) is { } fruit)
            fruit.value += amount;
    }

    /// <summary>Returns all indexes and their numbers, in ascending order.</summary>
    public void GetItAll(out List<int> inds, out List<int> vals) => GetAllOrdered(out inds, out vals);

    /// <summary>Enumerates the numbers that exist when the enumeration starts.</summary>
    public IEnumerator<int> GetEnumerator()
    {
        foreach (var (index, value) in GetAllFruits())
        {
            currentEnumerationIndex = index;
            yield return value;
        }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
