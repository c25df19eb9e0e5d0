namespace Tovlin.Engine.Widgets;

/// <summary>Where the rows of a list begin and how long they are, counted from the start of its content.</summary>
internal sealed class ListRows
{
    private float[] starts = [];
    private float[] lengths = [];

    public int Count { get; private set; }

    /// <summary>All rows with the gaps between them and the room before and after.</summary>
    public float TotalLength { get; private set; }

    public float StartOf(int row) => starts[row];

    public float LengthOf(int row) => lengths[row];

    public void Clear() => Count = 0;

    /// <summary>Asks for every length. A row without one isn't shown and takes no gap.</summary>
    public void Read(int count, Func<int, float> lengthOf, float before, float gap, float after)
    {
        Count = Math.Max(count, 0);
        if (starts.Length < Count)
            (starts, lengths) = (new float[Count + Count / 4], new float[Count + Count / 4]);

        // Rows add up as doubles: in a list of ten thousands, single steps would drift apart from their sum.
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

    /// <summary>The last row that begins at or before a point; the first one for points before it, -1 in an empty list.</summary>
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
