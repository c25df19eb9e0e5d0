using System.Collections;

namespace Tarnwick.Foundation.Collections;

/// <summary>An unlimited array of flags. Each stored number holds 32 flags; the count is the number of these numbers.</summary>
public partial class CountlessBool : CfgCountlessBase, IEnumerable<int>
{
    private const int WordSize = 32;

    public bool this[int index]
    {
        get => index >= 0 && ((Find(index / WordSize)?.value ?? 0) & Bit(index)) != 0;
        set
        {
            if (this[index] != value)
                Toggle(index);
        }
    }

    /// <summary>Reverses a flag and returns its new state.</summary>
    public bool Toggle(int index)
    {
        if (index < 0)
            return false;
        var word = FindOrCreate(index / WordSize)!;
        word.value ^= Bit(index);
        var isSet = (word.value & Bit(index)) != 0;
        if (word.value == 0)
            Remove(index / WordSize);
        return isSet;
    }

    /// <summary>Returns the indexes of all flags that are set, in ascending order.</summary>
    public List<int> GetItAll()
    {
        var set = new List<int>();
        foreach (var (word, value) in GetAllFruits())
        {
            for (var bit = 0; bit < WordSize; bit++)
            {
                if ((value & 1 << bit) != 0)
                    set.Add(word * WordSize + bit);
            }
        }

        return set;
    }

    public IEnumerator<int> GetEnumerator() => GetItAll().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static int Bit(int index) => 1 << index % WordSize;
}
