using System.Collections;

namespace Tarnwick.Foundation.Collections;

/// <summary>An endless array of whole numbers. Writing 0 removes a number.</summary>
public partial class CountlessInt : CfgCountlessBase, IEnumerable<int>
{
    /// <summary>The index of the number that an enumeration handed out last.</summary>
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

    /// <summary>Adds to a number. One that comes to 0 this way stays listed until 0 is written.</summary>
    public void Add(int index, int amount)
    {
        if (FindOrCreate(index) is { } fruit)
            fruit.value += amount;
    }

    /// <summary>All indexes and their numbers, in ascending order.</summary>
    public void GetItAll(out List<int> inds, out List<int> vals) => GetAllOrdered(out inds, out vals);

    /// <summary>Hands out what was there when the enumeration started.</summary>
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
