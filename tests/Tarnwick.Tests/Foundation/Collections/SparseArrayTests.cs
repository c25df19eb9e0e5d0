/*
 * Tests arrays that store only the indexes in use: the tree-shaped Countless family and the slot
 * array behind Numbered. The tree tests watch depth and capacity change as elements come and go,
 * and compare the content with a sorted dictionary after random writes. The others deal with
 * changes during enumeration, stored zeros, flags packed into numbers and the reuse of vacant
 * slots.
 */
namespace Tarnwick.Tests.Foundation.Collections;

public class SparseArrayTests
{
    private sealed class Numbered : ValidatabeArrayGeneric<int>
    {
        /// <summary>
        /// The value tells its index, so a list of elements shows which slots are occupied.
        /// </summary>
        protected override int Revalidate(int index) => 100 + index;
    }

    [Fact]
    public void The_tree_of_an_unlimited_array_grows_with_its_indexes_and_shrinks_again()
    {
        var array = new Countless<string>();
        Assert.Null(array[900_000]);
        array[8] = "a";
        // Depth 0 holds 8 elements and each further level multiplies that by 8. Index 8 thus needs
        // 64, and index 1000 needs 4096 because 512 is too small.
        Assert.Equal((1, 64), (array.depth, array.max));
        array[1000] = "b";
        array[3] = "c";
        Assert.Equal((3, 4096), (array.depth, array.max));
        array[1000] = null;
        Assert.Equal((1, 64), (array.depth, array.max));
        array[8] = null;
        Assert.Equal((0, 8, 1), (array.depth, array.max, array.GetCount()));

        // The array keeps its depth as long as it holds an element that needs it.
        array[1000] = "b";
        array[3] = null;
        Assert.Equal(3, array.depth);
        // Clearing an index that was never set, a negative index and one as large as 1 << 30 must
        // all leave the content alone.
        array[900_000] = null;
        array[-1] = "nowhere";
        array[1 << 30] = "nowhere";
        Assert.Equal(["b"], array);
    }

    [Fact]
    public void An_unlimited_array_holds_the_same_values_as_a_dictionary()
    {
        var chance = new Tovlin.Engine.Chance(3);
        var array = new Countless<int>();
        var dictionary = new SortedDictionary<int, int>();
        for (var i = 0; i < 5000; i++)
        {
            // Half of the writes fall on 70 indexes, so values are often overwritten or removed
            // there, while the rest spread out and make the tree deep.
            var index = chance.Next(chance.Next(2) == 0 ? 70 : 100_000);
            var value = chance.Next(3);
            array[index] = value;
            dictionary[index] = value;
            if (value == 0)
                dictionary.Remove(index);
        }

        // The dictionary is sorted by key, so this also requires the array to list its values by
        // rising index.
        Assert.Equal(dictionary.Values, array.GetAllObjs(out var indexes));
        Assert.Equal(dictionary.Keys, indexes);
        foreach (var index in indexes)
            array[index] = 0;
        Assert.True(array.IsDefault);
    }

    [Fact]
    public void An_enumeration_returns_the_values_that_existed_at_its_start()
    {
        var array = new Countless<string> { [40] = "b", [2] = "a" };
        var seen = new List<string>();
        foreach (var value in array)
        {
            seen.Add($"{value}{array.currentEnumerationIndex}");
            // The new element must neither appear in the running loop nor disturb the current
            // index.
            array[100] = "new";
        }

        Assert.Equal(["a2", "b40"], seen);
        array.Clear();
        Assert.False(array.TryGet(40, out _));
    }

    [Fact]
    public void A_number_added_down_to_zero_stays_listed()
    {
        var numbers = new CountlessInt();
        numbers.Add(5, 3);
        // The sum is 0 but the entry remains and still counts as one. Only the assignment of 0
        // below removes it.
        numbers.Add(5, -3);
        numbers.GetItAll(out var indexes, out var values);
        Assert.Equal("5 0 1", $"{indexes.Single()} {values.Single()} {numbers.GetCount()}");
        numbers[5] = 0;
        Assert.Empty(numbers);
    }

    [Fact]
    public void Flags_share_stored_numbers_which_are_removed_with_their_last_flag()
    {
        var flags = new CountlessBool { [31] = true, [0] = true, [64] = true, [int.MaxValue] = true };
        Assert.Equal([0, 31, 64, int.MaxValue], flags.GetItAll());
        // Each stored number holds 32 flags. Flags 0 and 31 share number 0, flag 64 is in number 2
        // and the largest index is in number 67108863, which makes three.
        Assert.Equal(3, flags.GetCount());
        Assert.False(flags.Toggle(64));
        flags[int.MaxValue] = false;
        flags[5000] = false;
        Assert.Equal((1, 0), (flags.GetCount(), flags.depth));
    }

    [Fact]
    public void Elements_keep_their_indexes_and_vacant_slots_are_filled_first()
    {
        var slots = new Numbered();
        int Create()
        {
            slots.Create(out var index);
            return index;
        }

        Assert.Equal([0, 1, 2, 3, 4], Enumerable.Range(0, 5).Select(_ => Create()));
        Assert.True(slots.TryDestroy(2));
        Assert.False(slots.TryDestroy(2));
        Assert.Equal([100, 101, 103, 104], slots);
        // Slot 2 was vacated and is filled before the array goes on at 5.
        Assert.Equal((2, 5, 6), (Create(), Create(), Create()));
        // Length is the capacity, 16, although nine elements exist, as the name below shows.
        Assert.Equal((7, 8, 16), (Create(), Create(), slots.Length));
        Assert.Equal("Int32 Array [9]", slots.GetReadOnlyName());
        for (var i = 0; i < 9; i++)
            slots.TryDestroy(i);
        Assert.Empty(slots);
    }
}
