namespace Tovlin.Unopened.Widgets;

/// <summary>Searches in lists that are sorted in ascending order.</summary>
public static class SearchHelper
{
    /// <summary>The index of the last element that isn't greater than the value; -1 if all are greater.</summary>
    public static int BinaryNearestLower<T>(IReadOnlyList<T> list, T value, IComparer<T> comparer) =>
        BinarySearchInsertPosition(list, value, comparer.Compare) - 1;

    /// <summary>The index of the first element that is greater than the value; the number of elements if there is none.</summary>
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

    /// <summary>Inserts the value after all equal ones, and returns its index.</summary>
    public static int BinaryInsert<T>(List<T> list, T value, Comparison<T> comparison)
    {
        var index = BinarySearchInsertPosition(list, value, comparison);
        list.Insert(index, value);
        return index;
    }
}
