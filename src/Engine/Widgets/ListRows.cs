namespace Tovlin.Engine.Widgets;

/// <summary>The positions and lengths of a list's rows, measured from the start of the content.</summary>
internal sealed class ListRows
{
    private float[] starts = [];
    private float[] lengths = [];

    public int Count { get; private set; }

    /// <summary>The length of all rows with the gaps between them and the padding at both ends.</summary>
    public float TotalLength { get; private set; }

    public float StartOf(int row) => starts[row];

    public float LengthOf(int row) => lengths[row];

    public void Clear() => Count = 0;

    /// <summary>Reads the lengths of all rows. A row without a length isn't shown and gets no gap.</summary>
    public void Read(int count, Func<int, float> lengthOf, float before, float gap, float after)
    {
        Count = Math.Max(count, 0);
        if (starts.Length < Count)
            (starts, lengths) = (new float[Count + Count / 4], new float[Count + Count / 4]);

        // The sum is a double: with ten thousands of rows, rounding errors of a float would add up.
        double at = before;
        for (var i = 0; i < Count; i++)
        {
            var length = lengthOf(i);
            starts[i] = (float)at;
            lengths[i] = length > 0 && float.IsFinite(length) ? length : 0;
            at += lengths[i] > 0 ? lengths[i] + gap : 0;
        }

        TotalLength = (float)(at > before ? at - gap + after : before + after);
    }

    /// <summary>
    /// Returns the last row that begins at or before a point. Returns the first row for points before it, and -1 for an empty list.
    /// </summary>
    public int At(float point)
    {
        var (low, high) = (0, Count - 1);
        while (low <= high)
        {
            var middle = (low + high) / 2;
            if (starts[middle] <= point)
                low = middle + 1;
            else
                high = middle - 1;
        }

        return Math.Min(Math.Max(high, 0), Count - 1);
    }
}
