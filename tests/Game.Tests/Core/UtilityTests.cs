/*
 * Fixes the edge cases of general helpers for cells, numbers, names, enums, collections, random
 * choice and cancellation. Most are extension methods called on plain values; only the tests of
 * random choice and of tokens create a world. Several tests change one list or map step by step,
 * so their later lines depend on the earlier ones. Missing or unreadable input usually gives a
 * default, and the exceptions to this are asserted explicitly.
 */
using System.Threading;

namespace Tovlin.Game.Tests.Core;

public class UtilityTests
{
    [Flags]
    private enum Pet
    {
        None = 0,
        Cat = 1,
        Dog = 2,
        Goose = 4,
    }

    /// <summary>
    /// The comma counts as a group separator: 1,5 is 15 as a float but cannot be read as an int. An
    /// int does not accept 1e3 either. For flags, 0 and FALSE are false, other numbers are true,
    /// and unreadable text gives the default.
    /// </summary>
    [Theory]
    [InlineData(null, 7, 7f, true)]
    [InlineData("", 7, 7f, true)]
    [InlineData("12x", 7, 7f, true)]
    [InlineData(" 12 ", 12, 12f, true)]
    [InlineData("1,5", 7, 15f, true)]
    [InlineData("-1.5", 7, -1.5f, true)]
    [InlineData("1e3", 7, 1000f, true)]
    [InlineData("0", 0, 0f, false)]
    [InlineData("FALSE", 7, 7f, false)]
    [InlineData("2", 2, 2f, true)]
    public void Cells_that_cannot_be_read_give_the_default(string? cell, int whole, float fraction, bool flag)
    {
        Assert.Equal((whole, fraction, flag), (cell.AsInt(7), cell.AsFloat(7), cell.AsBool(true)));
        Assert.Equal(fraction == 7 ? 0 : fraction, cell.ToDouble(), 5);
    }

    [Theory]
    [InlineData("[1, 2;3 4]", "1|2|3|4", "")]
    [InlineData("[a:1, b:2]", "a:1|b:2", "a=1|b=2")]
    [InlineData("k:v w:z", "k:v|w:z", "w=z")]
    [InlineData("a:b:c", "a:b:c", "a:b=c")]
    [InlineData("", "", "")]
    public void List_cells_are_split_into_values_and_pairs(string cell, string values, string pairs)
    {
        // Commas, semicolons and spaces all separate values, and the brackets are dropped. A pair
        // is split at its last colon: a:b:c has the key a:b.
        Assert.Equal(values, string.Join('|', cell.ToVList(v => v)));
        Assert.Equal(pairs, string.Join('|', cell.ToKVList((key, value) => $"{key}={value}")));
    }

    [Fact]
    public void Halves_are_rounded_to_the_even_number()
    {
        Assert.Equal([2, 4, -4], new[] { 2.5f, 3.5f, -3.5f }.Select(v => v.RoundToInt()));
        Assert.Equal(0.12f, 0.125f.RoundTo(2));
        // Values outside the source range are extended, not clamped: 20 is twice the range 0 to
        // 10, so the result is 100 + 2 * 100.
        Assert.Equal(300, 20f.Remap(0, 10, 100, 200));
        Assert.Equal((true, false), (2f.IsWhole(), 1.9999999f.IsWhole()));
        Assert.Throws<ArgumentException>(() => 2f.Clamp(3, 1));
    }

    /// <summary>Also shows that one file can use these helpers and those of the log, though some have the same names.</summary>
    [Fact]
    public void Type_names_are_shortened_and_searches_find_similar_names()
    {
        Assert.Equal(["Int32", "Inner", "A.Bcd", "A.B.Foo"],
            new[] { "System.Int32", "Outer+Inner", "A.Bcd", "A.B.Foo" }.Select(n => n.SimplifyTypeName()));
        // Called through its class because the extension method of the same name leaves A.Bcd as
        // it is.
        Assert.Equal("Bcd", TwGeneral.SimplifyTypeName("A.Bcd"));
        Assert.Equal("Item3", "Item".GetUniqueName(["Item", "Item1", "Item2"]));
        Assert.Equal("a-b+c", "a-b-c".ReplaceLastOccurrence("-", "+"));
        // A single word matches whatever its case, whereas several words have to match in case,
        // though other words may stand between them.
        Assert.True("".AreSubstringsOf("x") && "IN CAR".AreSubstringsOf("IN a CAR") && "car".AreSubstringsOf("A CAR"));
        Assert.False("in car".AreSubstringsOf("IN a CAR"));
        Assert.Equal([0xCA2E9442, 0xED131F5B, 0u, 0u], new[] { "a", "abc", "", null }.Select(t => t.ToJenkins()));
        // Gives the element itself, otherwise the next larger one, and the last one if none is
        // larger: 15 gives 20 and 35 gives 30.
        Assert.Equal([20, 20, 10, 30], new[] { 20, 15, 5, 35 }.Select(n => new List<int> { 10, 20, 30 }.SearchIn(n)));
    }

    [Fact]
    public void Enum_members_are_read_by_name_and_compared_by_flags()
    {
        var both = Pet.Cat | Pet.Goose;
        // Contains requires all flags of the argument: Cat and Dog together fail because Dog is
        // missing. None asks for no flag, so it is contained in any value and also appears among
        // the selected items.
        Assert.Equal([true, false, true], new[] { Pet.Cat, Pet.Cat | Pet.Dog, Pet.None }.Select(p => both.Contains(p)));
        Assert.Equal([Pet.None, Pet.Cat, Pet.Goose], both.GetAllSelectedItems());
        // ToEnum ignores case by default and turns unknown, empty or missing text into the default
        // member. ParseEnum also accepts numbers but throws for unknown words.
        Assert.Equal([Pet.Dog, Pet.None, Pet.None, Pet.None], new[] { "dog", "fish", "", null }.Select(t => t.ToEnum<Pet>()));
        Assert.Equal(Pet.None, "dog".ToEnum<Pet>(ignoreCase: false));
        Assert.Equal((Pet.Dog, Pet.Goose), ("dog".ParseEnum<Pet>(), "4".ParseEnum<Pet>()));
        Assert.Throws<ArgumentException>(() => "fish".ParseEnum<Pet>());
    }

    [Fact]
    public void List_helpers_accept_missing_elements_and_indexes()
    {
        List<string> list = ["a", "b", "c"];
        Assert.Equal((null, "c", null, "c"), (list.TryGet(3), list.ByIndexOrLast(-1), list.TryTake(-1), list.TryTake(2)));
        Assert.Equal((-1, 2), (list.TryGetIndex("c"), list.TryGetIndexOrAdd("c")));
        // An element already in the list is moved to the front and a new one is inserted there,
        // giving new, c, a, b. Move then limits the target 9 to the end of the list.
        list.SetFirst("c");
        list.SetFirst("new");
        list.Move(0, 9);
        Assert.Equal(["c", "a", "b", "new"], list);
        // Shortens the list to two elements and reports whether anything was removed, so the
        // second call returns false.
        Assert.True(list.TryRemoveTill(2) && !list.TryRemoveTill(2));
        Assert.Equal(["c", "a"], list.RemoveLast(5));

        var map = new Dictionary<string, int> { ["a"] = 1 };
        // Existing keys keep their value, so a stays 1 and b is added as 6. The update then raises
        // b to 7.
        map.AddAllFrom(new Dictionary<string, int> { ["a"] = 5, ["b"] = 6 }).AddOrUpdate("b", 0, old => old + 1);
        // Called through the class because Dictionary's own TryAdd would be chosen otherwise. This
        // one replaces the value of an existing key and still returns true.
        Assert.True(IEnumerableExtensions.TryAdd(map, "c", 2) && IEnumerableExtensions.TryAdd(map, "c", 3));
        Assert.Equal([1, 7, 3, 0], new[] { map.TryGet("a"), map.TryGet("b"), map.TryGet("c"), map.GetOrCreate("d") });
    }

    [Fact]
    public void Shuffling_moves_every_element_and_weights_decide_a_random_choice()
    {
        using var world = new World();
        for (var round = 0; round < 50; round++)
        {
            int[] mixed = [0, 1, 2, 3, 4];
            mixed.Shuffle();
            Assert.Equal([0, 1, 2, 3, 4], mixed.Order());
            // Stricter than a normal shuffle: no element may stay in its place.
            Assert.DoesNotContain(true, mixed.Select((value, place) => value == place));
        }

        string[] names = ["never", "rare", "common"];
        // The weights are 0, 0.1 and 0.2, so common should be picked in two thirds of the draws.
        // With 4000 draws the range checked below leaves more than four standard deviations on
        // either side.
        var picks = Enumerable.Range(0, 4000).Select(_ => names.RandomElementByWeight(n => Array.IndexOf(names, n) * 0.1f)).ToList();
        Assert.DoesNotContain("never", picks);
        Assert.InRange(picks.Count(p => p == "common") / 4000.0, 0.63, 0.7);
        // If all weights are zero the first element is returned; an empty array gives null.
        Assert.Equal("never", names.RandomElementByWeight(_ => 0));
        Assert.Null(Array.Empty<string>().RandomElementByWeight(_ => 1));
    }

    [Fact]
    public void Refreshing_a_token_cancels_what_waits_with_the_old_one()
    {
        using var world = new World();
        CancellationTokenSource? source = null;
        var first = TaskExtensions.RefreshToken(ref source);
        var waiting = new TaskCompletionSource<int>().Task.WaitOrCancel(first);
        // Cancels the token of the previous source before replacing it. The first wait can end
        // only this way, as its task is never completed.
        var second = TaskExtensions.RefreshToken(ref source);
        // A failure of the awaited task is not passed on; the wait simply ends successfully.
        var failed = Task.FromException(new InvalidOperationException()).WaitOrCancel(second);
        var done = Task.FromResult(5).WaitOrCancel(second);
        world.Step();
        Assert.Equal((true, true, true), (waiting.IsCanceled, failed.IsCompletedSuccessfully, done.IsCompletedSuccessfully));
        // A token that is already cancelled wins even over a task that is already complete.
        Assert.True(Task.CompletedTask.WaitOrCancel(first).IsCanceled);
    }

    [Fact]
    public void Formatting_throws_if_a_value_is_missing()
    {
        Assert.Equal("3 of 7", "{0} of {1}".Format(3, 7));
        Assert.Throws<FormatException>(() => "{0} of {1}".Format(3));
    }
}
