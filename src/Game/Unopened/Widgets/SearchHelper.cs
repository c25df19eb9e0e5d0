namespace Tovlin.Unopened.Widgets;

/// <summary>Searches in lists that are sorted, the least first.</summary>
public static class SearchHelper
{
    /// <summary>The last one that is not greater than the value; -1 when all are.</summary>
    public static int BinaryNearestLower<T>(IReadOnlyList<T> list, T value, IComparer<T> comparer) =>
        BinarySearchInsertPosition(list, value, comparer.Compare) - 1;

    /// <summary>The first one that is greater than the value.</summary>
    public static int BinarySearchInsertPosition<T>(IReadOnlyList<T> list, T value, Comparison<T> comparison)
    {
        var (low, high) = (0, list.Count - 1);
        while (low <= high)
        {
            var middle = low + (high - low) / 2;
            if (comparison(list[middle], value) <= 0)
                low = middle + 1;
            else
                high = middle - 1;
        }

        return low;
    }

    /// <summary>Puts the value behind all that equal it, and answers where.</summary>
    public static int BinaryInsert<T>(List<T> list, T value, Comparison<T> comparison)
    {
        var index = BinarySearchInsertPosition(list, value, comparison);
        list.Insert(index, value);
        return index;
    }
}
