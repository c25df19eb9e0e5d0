/*
 * Covers the helpers for arrays, lists and dictionaries, including their answers to null, empty
 * input and indexes out of range. Most tests run several calls on one collection, so each expected
 * value builds on the calls before it. Lists of letters are written as strings through Letters and
 * Text to keep the order readable. The tests of random picks check the generator's state or the
 * share of picks rather than single results.
 */
using Newtonsoft.Json;

namespace Tarnwick.Tests.Foundation.Collections;

public class CollectionTests
{
    private static List<char> Letters(string text) => [.. text];

    private static string Text(IEnumerable<char> letters) => string.Concat(letters);

    [Fact]
    public void Arrays_can_be_resized_and_their_elements_removed_and_swapped()
    {
        int[]? missing = null;
        TwGeneral.ExpandBy(ref missing, 3);
        Assert.Equal([0, 0, 0], missing);

        int[]? five = [1, 2, 3, 4, 5];
        var old = five;
        TwGeneral.Resize(ref five, 7);
        Assert.Equal([1, 2, 3, 4, 5, 0, 0], five);
        TwGeneral.Resize(ref five, 2);
        Assert.Equal([1, 2], five);
        // Resizing replaced the array behind the reference, and the first one keeps its five
        // elements.
        Assert.Equal(5, old.Length);
        var two = five;
        TwGeneral.ExpandBy(ref five, 0);
        // Even growing by 0 makes a new array.
        Assert.NotSame(two, five);

        object[]? objects = null;
        TwGeneral.AddAndInit(ref objects, 2);
        Assert.All(objects, Assert.NotNull);
        TwGeneral.Remove(ref five, 0);
        Assert.Equal([2], five);
        // Index 5 is out of range, so this call changes nothing. The next one swaps the two ends.
        TwGeneral.Swap(old, 0, 5);
        TwGeneral.Swap(old, 0, 4);
        Assert.Equal([5, 2, 3, 4, 1], old);
    }

    [Fact]
    public void Lists_give_a_default_for_an_index_out_of_range()
    {
        var list = Letters("ab");
        Assert.Equal('x', TwGeneral.TryGet(list, -1, 'x'));
        Assert.Equal('x', TwGeneral.TryGet(list, 2, 'x'));
        // An index out of range gives the default and takes nothing out, which the text "a" below
        // depends on.
        Assert.Equal('x', TwGeneral.TryTake(list, 2, 'x'));
        Assert.Equal('b', TwGeneral.TryGetLast(list));
        Assert.Equal('b', TwGeneral.TryTakeLast(list));
        Assert.Equal("a", Text(list));
        Assert.Equal('\0', TwGeneral.TryTakeLast(Letters("")));
        Assert.Null(TwGeneral.TryGetLast((string[]?)null));
    }

    [Fact]
    public void Elements_of_lists_can_be_moved_swapped_and_removed()
    {
        var list = Letters("ABCD");
        // The target index counts after the removal: A leaves BCD and is put back at index 2,
        // giving BCAD.
        TwGeneral.Move(list, 0, 2);
        Assert.Equal("BCAD", Text(list));
        TwGeneral.MoveFirstToLast(list);
        Assert.Equal("CADB", Text(list));
        // With one index, the element changes places with its successor: CADB becomes CDAB.
        TwGeneral.Swap(list, 1);
        Assert.Equal("CDAB", Text(list));
        // The surplus is cut from the front, so C goes and not B.
        TwGeneral.SetMaximumLength(list, 3);
        Assert.Equal("DAB", Text(list));
        // The result tells whether the list changed. A is already there, so adding it returns
        // false and removing it returns true.
        Assert.False(TwGeneral.SetContains(list, 'A', true));
        Assert.True(TwGeneral.SetContains(list, 'A', false));
        // Asking for more than there is takes everything, in list order.
        Assert.Equal("DB", Text(TwGeneral.RemoveLast(list, 10)));
        Assert.Empty(list);
    }

    [Fact]
    public void Lists_grow_up_to_the_index_that_is_set_or_read()
    {
        var numbers = new List<int>();
        TwGeneral.ForceSet(numbers, 3, 7);
        Assert.Equal([0, 0, 0, 7], numbers);
        // A negative index is ignored. The read of index 5 then grows the list from 4 to 6
        // elements, with a 0 in the gap at index 4.
        TwGeneral.ForceSet(numbers, -1, 7);
        Assert.Equal(5, TwGeneral.GetOrSet(numbers, 5, 5));
        Assert.Equal([0, 0, 0, 7, 0, 5], numbers);
        TwGeneral.ForceSetCount(numbers, 1);
        Assert.Equal([0], numbers);

        var objects = new List<object>();
        Assert.Same(TwGeneral.GetOrCreate(objects, 2), objects[2]);
        // The gaps are not filled with one shared object.
        Assert.Equal(3, objects.Distinct().Count());
        // Only the exact class counts: a string is an object, but its type is String.
        Assert.False(TwGeneral.ContainsInstanceOfType(["text"], typeof(object)));
    }

    [Fact]
    public void Dictionaries_give_defaults_and_create_on_request()
    {
        using var log = new LogBook();
        var dictionary = new Dictionary<string, int> { ["a"] = 1 };
        Assert.Equal(5, TwGeneral.TryGet(dictionary, "b", 5));
        // A missing dictionary gives the type's default, not the 5 that was passed.
        Assert.Equal(0, TwGeneral.TryGet((Dictionary<string, int>?)null, "b", 5));
        Assert.Equal(5, TwGeneral.GetOrSet(dictionary, "b", 5));
        Assert.Equal(5, dictionary["b"]);
        // A null key is logged and answered with the default instead of throwing.
        Assert.Equal(0, TwGeneral.GetOrCreate(dictionary, null));
        Assert.Equal(["Dictionary of TKeyTValue  for key NULL (String)"], log.Errors);
    }

    [Fact]
    public void A_dictionary_in_a_file_keeps_its_types_and_refuses_a_repeated_key()
    {
        // Enum keys are read by name or by number, so "2" is Tuesday. They are written as numbers,
        // in two parallel lists.
        var byDay = JsonConvert.DeserializeObject<SerializableDictionary<DayOfWeek, int[]>>("{\"Monday\": [1, 2], \"2\": [3]}")!;
        Assert.Equal([1, 2], byDay[DayOfWeek.Monday]);
        Assert.Equal([3], byDay[DayOfWeek.Tuesday]);
        Assert.Equal("""{"keys":[1,2],"values":[[1,2],[3]]}""", JsonConvert.SerializeObject(byDay));
        Assert.Throws<ArgumentException>(() => JsonConvert.DeserializeObject<SerializableDictionary<string, int>>("{\"a\": 1, \"a\": 2}"));
    }

    [Fact]
    public void A_random_pick_never_repeats_the_last_one_and_a_single_element_uses_no_random_number()
    {
        using var world = new World();
        var state = Chance.Shared.State;
        var previous = -1;
        Assert.Equal("only", TwGeneral.GetRandom(["only"], ref previous));
        Assert.Equal("only", TwGeneral.GetRandom(["only"]));
        Assert.Null(TwGeneral.GetRandom((List<string>?)null));
        // Neither the generator nor the remembered index may change if there is no choice to make.
        Assert.Equal((state, -1), (Chance.Shared.State, previous));

        string[] two = ["a", "b"];
        // The list is needed because the check goes through the picks twice, and a lazy query
        // would draw new ones the second time.
        var picks = Enumerable.Range(0, 20).Select(_ => TwGeneral.GetRandom(two, ref previous)).ToList();
        Assert.All(picks.Zip(picks.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    [Fact]
    public void Weights_decide_how_often_something_is_picked()
    {
        using var world = new World();
        using var log = new LogBook();
        float[] weights = [1, 3, 0];
        var picks = Enumerable.Range(0, 4000).Select(_ => TwGeneral.GetRandomByWeight(weights, w => w)).ToList();
        // A weight of 3 out of 4 leads to about 3000 of 4000 picks. The margin of 150 is more than
        // five standard deviations, which are about 27 each.
        Assert.InRange(picks.Count(w => w == 3), 2850, 3150);
        Assert.DoesNotContain(0, picks);
        // If all weights are 0, the first element is returned.
        Assert.Equal("a", TwGeneral.GetRandomByWeight(["a", "b"], _ => 0));

        TwGeneral.GetRandomByWeight(new List<float>(), w => w);
        TwGeneral.GetRandomByWeight((List<float>?)null, w => w);
        // Only the empty list is logged. The null list gives no message.
        Assert.Equal(["GetRandomByWeight: List<Single> is Empty"], log.Errors);
    }
}
