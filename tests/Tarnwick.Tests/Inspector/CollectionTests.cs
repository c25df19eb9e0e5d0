/*
 * Drives the list, array, set and dictionary editors the way a user would, by tapping captions and
 * typing in a simulated window, then checks the edited collection and the captions on screen. The
 * draw callback given to PageOnScreen captures the test's local variables, so test and editor work
 * on the same objects and a change made in code shows at the next redraw. Dogs builds numbered
 * elements, Names builds the captions expected for them, and Rows picks the matching captions off
 * the page.
 */
using Tovlin.Engine.Headless;

namespace Tarnwick.Tests.Inspector;

public class CollectionTests
{
    private const string Next = "To next elements of the list. ";
    private const string Previous = "To previous elements of the list. ";
    private const string Organize = "Organize collection elements";

    [Fact]
    public void Ten_thousand_rows_can_be_paged_searched_reordered_copied_and_pasted()
    {
        var (dogs, meta) = (Dogs(10_000), new tavi.CollectionInspectorMeta("Dogs"));
        using var page = new PageOnScreen(() => meta.Edit_List(dogs));
        Assert.Equal(Names(0, 10), Rows(page));
        // Neighbouring pages share one row, so a page of ten advances by nine: the first row goes
        // 0, 9, 18 and back to 9.
        page.Tap(Next, Next, Previous);
        Assert.Equal(Names(9, 10), Rows(page));
        page.Tap("To Last element");
        Assert.Equal(Names(9990, 10), Rows(page));

        page.Tap("<Search>");
        // Words match in any order and case, and $ ties 77 to the end. The matches are 77, 177,
        // 277 and so on, so the tenth is Dog 977; the search pauses there with 978 as the next
        // index to check, without scanning all 10,000.
        page.Type(null, "77$ DOG");
        Assert.Equal("Dog 977", Rows(page)[^1]);
        Assert.Equal(978, meta.searchData.UncheckedElement);
        page.Tap("To Last element");
        Assert.Equal(["Dog 9877", "Dog 9977"], Rows(page)[^2..]);

        page.Tap("<FoldedOut>", "To First element", Organize, "Move down");
        Assert.Equal(["Dog 1", "Dog 0"], Rows(page)[..2]);
        // Skipping one check box selects the second row, which holds Dog 0 since the move. The
        // pasted element must carry that name and still be a separate object.
        page.World.Tap(page.World.ControlAfter(null, GuiControlKind.CheckBox, skip: 1));
        page.Tap("Copy selected elements", "<Paste>");
        Assert.Equal((10_001, "Dog 0"), (dogs.Count, dogs[^1].NameForInspector));
        Assert.NotSame(dogs[1], dogs[^1]);

        page.Tap("Clean buffer", "Deselect All", "Select All", "Delete 10001 Selected");
        Assert.NotEmpty(dogs);
        page.Tap("YES");
        Assert.Empty(dogs);
        Assert.Empty(page.Errors);
    }

    /// <summary>
    /// The first number is the expected page size, the others are list lengths that lead to it.
    /// Several fit pages overlapping by one row: 28 = 10 + 9 + 9, 21 = 11 + 10, 25 = 9 + 8 + 8.
    /// </summary>
    [Theory]
    [InlineData(10, 9, 10, 19, 20, 28, 29, 30, 31)]
    [InlineData(11, 11, 21, 22)]
    [InlineData(8, 12, 16, 23, 24)]
    [InlineData(9, 17, 18, 25, 27)]
    public void A_short_list_gets_a_page_size_that_fills_its_last_page(int size, params int[] counts)
    {
        using var page = new PageOnScreen(() => { });
        tavi.PaintingGameViewUI = true;
        Assert.All(counts, count => Assert.Equal(size, tavi.collectionInspector.GetOptimalSectionFor(count)));
    }

    [Fact]
    public void A_new_element_is_named_after_the_search_and_shown_on_the_last_page()
    {
        var (dogs, meta) = (Dogs(40), (tavi.CollectionInspectorMeta?)null);
        using var page = new PageOnScreen(() => (meta ??= new("Dogs", playerPrefsIndex: "dogs")).Edit_List(dogs));
        page.Tap("<Search>");
        page.Type(null, "Dog 31");
        // Index 31 already has the searched name, so the added dog appears as Dog 311. Dog 39 does
        // not match the search, so its row shows that the filter is gone after adding.
        page.Tap("<Add>");
        Assert.Equal(["Dog 39", "Dog 311"], Rows(page)[^2..]);
        Assert.Equal(40, dogs[^1].IndexForInspector);

        // Ten rows out of 41 end at index 40, so the first row, and the first button with this
        // caption, belongs to index 31.
        page.Tap("Inspect element");
        Assert.Contains("Dogs->Dog 31", page.Captions);
        Assert.Single(page.Captions, "<List>");
        Assert.Equal(31, new tavi.CollectionInspectorMeta("Dogs", playerPrefsIndex: "dogs").InspectedElement);

        // Cuts the list to three while element 31 is open. The open index is now out of range, and
        // the editor must fall back to the list.
        dogs.RemoveRange(3, 38);
        page.World.Step();
        Assert.Equal(Names(0, 3), Rows(page));
    }

    [Fact]
    public void Elements_that_a_move_refuses_can_be_moved_again()
    {
        var from = Dogs(4);
        var (all, to) = (from.ToList(), new List<Dog> { from[2] });
        var shown = from;
        using var page = new PageOnScreen(() => "Dogs".TaviLabel().Edit_List(shown));
        page.Tap(Organize, "Select All", "Cut selected elements");
        shown = to;
        page.World.Step();
        page.Tap(Organize, "<Move>");
        // The move runs from the last element to the first: 3 is added, 2 is refused because the
        // target already holds it, then 1 and 0 follow. The refused dog stays in the source, ready
        // for the next move.
        Assert.Equal([all[2], all[3], all[1], all[0]], to);
        Assert.Equal([all[2]], from);
        Assert.Single(page.Errors);

        page.World.Tap(page.World.ControlAfter("Allow Duplicants", GuiControlKind.CheckBox));
        page.Tap("<Move>");
        Assert.Equal((0, 5), (from.Count, to.Count));
    }

    [Fact]
    public void A_list_inside_a_row_does_not_change_the_page_of_the_outer_list()
    {
        List<List<int>> litters = [[1, 2, 3], [4], [5, 6]];
        using var page = new PageOnScreen(() => "Litters".TaviLabel().Edit_List(litters, litter =>
        {
            "Litter".TaviLabel().Edit_List(litter);
            return litter;
        }));
        // Fields are counted across the nested lists, so skipping 1, 2, 3 and 4 reaches the 5 in
        // the third litter.
        page.Type(null, "9", skip: 4);
        Assert.Equal([[1, 2, 3], [4], [9, 6]], litters);
        Assert.Equal(3, page.Captions.Count(caption => caption == "Litter"));
    }

    [Fact]
    public void Elements_of_subclasses_can_be_created_changed_and_copied()
    {
        var (toys, open) = (new List<Toy>(), -1);
        using var page = new PageOnScreen(() => "Toys".TaviLabel().Edit_List(toys, ref open));
        page.Tap("Instantiate Class Options", "<Create>");
        // The 7 comes from the field initializer and the 3 is added here, so a copy equals [7, 3]
        // only if the contents replace its own initial list.
        Assert.IsType<Ball>(Assert.Single(toys)).Bounces.Add(3);
        page.Tap(Organize, "Select All", "Copy selected elements", "<Paste>");
        Assert.Equal([7, 3], Assert.IsType<Ball>(toys[1]).Bounces);
        page.Tap(">Ball [Show]", "Rope");
        Assert.IsType<Rope>(toys[0]);
    }

    [Fact]
    public void Only_the_list_with_a_new_element_jumps_to_its_end()
    {
        var (dogs, toys, open) = (Dogs(30), Enumerable.Range(0, 30).Select(Toy (_) => new Ball()).ToList(), -1);
        var pack = new IDisposable?[1];
        using var page = new PageOnScreen(() =>
        {
            "Dogs".TaviLabel().Edit_List(dogs);
            "Toys".TaviLabel().Edit_List(toys, ref open);
            "Pack".TaviLabel().Edit_Array(ref pack);
        });
        page.Tap("Instantiate Class Options", "<Create>");
        Assert.Equal(31, toys.Count);
        Assert.Equal(Names(0, 10), Rows(page)[..10]);
        Assert.Contains(".. 20; ", page.Captions);
        page.Tap("Add NULL/default collection element");
        Assert.Equal(Names(0, 10), Rows(page)[..10]);
    }

    [Fact]
    public void An_element_can_be_pasted_onto_another_one_even_if_it_is_a_value()
    {
        // Color is a struct, so a paste must store the new value back into the list; altering a
        // retrieved copy would leave the list as it was.
        List<Color> colors = [Color.White, Color.Black];
        var meta = new tavi.CollectionInspectorMeta("Colours", showCopyPasteOptions: true);
        using var page = new PageOnScreen(() => meta.Edit_List(colors));
        page.Tap("<Copy>");
        page.World.TapCaption("<Paste>", skip: 1);
        Assert.Equal([Color.White, Color.White], colors);
        page.Tap("<Clear>");
        Assert.DoesNotContain("<Paste>", page.Captions);
    }

    [Fact]
    public void A_dictionary_is_searched_by_key_and_renaming_a_key_loses_no_pair()
    {
        var (bowls, open, changes) = (new Dictionary<string, int> { ["red"] = 1, ["blue"] = 2 }, -1, 0);
        using var page = new PageOnScreen(() => "Bowls".TaviLabel().Edit_Dictionary(bowls, ref open).OnChanged(() => changes++));
        // The first field is the key of the first pair. Renaming red to blue would overwrite the
        // other pair, so it is refused; the counter is then reset to measure just the accepted
        // rename to green.
        page.Type(null, "blue\n");
        Assert.Equal((1, 2), (bowls["red"], bowls["blue"]));
        changes = 0;
        page.Type(null, "green\n");
        Assert.Equal((1, 1), (bowls["green"], changes));

        page.Type("Key", "blue");
        Assert.Contains("Key blue already exists", page.Captions);
        page.Type("Key", "grey");
        Assert.Equal(1, changes);
        page.Tap("Add new Value", "<Search>");
        page.Type(null, "^gre");
        Assert.DoesNotContain("blue", page.Captions);
        // Both green and grey match ^gre. The first delete button belongs to green, so grey
        // survives.
        page.Tap("<Delete>", "YES");
        Assert.Equal(["blue", "grey"], bowls.Keys.Order());
    }

    [Fact]
    public void An_array_stays_in_edit_mode_when_it_is_replaced_and_a_set_can_be_closed()
    {
        var (array, set, open) = ((Dog[]?)null, Dogs(2).ToHashSet(), -1);
        using var page = new PageOnScreen(() =>
        {
            "Pack".TaviLabel().Edit_Array(ref array);
            tavi.Edit_HashSet(set, ref open, out _);
        });
        // An array cannot grow in place, so added elements arrive in a new array through the ref
        // parameter. That "Finish moving" can still be tapped at the end shows that edit mode
        // survived the replacement.
        page.Tap("Inspect element", "<List>", "Init Array", "<Create>", Organize, "<Create>", "<Create>", "<Close>", "Finish moving");
        Assert.Equal((2, -1), (array!.Length, open));
    }

    [Theory]
    [InlineData("^rex", true)]
    [InlineData("HUNGRY", true)]
    [InlineData("stick", true)]
    [InlineData("Fido", true)]
    [InlineData("rex hungry", false)]
    [InlineData("cat", false)]
    public void A_search_covers_names_warnings_and_keywords_even_if_they_refer_to_each_other(string pattern, bool isFound)
    {
        using var world = new World();
        var rex = new Dog { NameForInspector = "Rex", Warning = "Hungry" };
        // Rex and Fido now refer to each other, so a search without a match, such as cat, ends
        // only if the cycle is cut. The pattern "rex hungry" fails because its words are in
        // different texts, and a single text has to contain both.
        rex.Friend = new() { NameForInspector = "Fido", Friend = rex };
        Assert.Equal(isFound, tavi.Try_SearchMatch_Obj(rex, pattern));
    }

    [Fact]
    [Trait("Category", "Pictures")]
    public void Pictures()
    {
        var (dogs, meta) = (Dogs(10_000), new tavi.CollectionInspectorMeta("Dogs", showCopyPasteOptions: true));
        var (kennels, toys) = (dogs.Take(2).ToDictionary(dog => $"Kennel {dog.IndexForInspector}"), new List<Toy> { new Ball() });
        // One step forward shows rows 9 to 18, which brings this warning into the picture.
        dogs[12].Warning = "Hungry";
        using var page = new PageOnScreen(() =>
        {
            meta.Edit_List(dogs);
            "Kennels".TaviLabel().Edit_Dictionary(kennels);
            "Toys".TaviLabel().Edit_List(toys);
        });
        page.Tap(Next, "<Copy>");
        page.Picture("collection-rows");
        page.Tap(Organize, "Select All");
        page.Picture("collection-edit");
        page.Tap("Finish moving", "<Search>", "Instantiate Class Options");
        page.Type(null, "777");
        page.Picture("collection-search");
    }

    private static List<string> Names(int first, int count) => [.. Enumerable.Range(first, count).Select(number => $"Dog {number}")];

    private static List<Dog> Dogs(int count) =>
        [.. Names(0, count).Select((name, number) => new Dog { NameForInspector = name, IndexForInspector = number })];

    /// <summary>
    /// The trailing space keeps out captions such as "Dogs" and "Dogs-&gt;Dog 31".
    /// </summary>
    private static List<string> Rows(PageOnScreen page) => page.Captions.FindAll(caption => caption.StartsWith("Dog "));

    [Serializable]
    public sealed class Dog : IGotName, IGotIndex, INeedAttention, ISearchable
    {
        public string? Warning;
        public Dog? Friend;

        public string? NameForInspector { get; set; }

        public int IndexForInspector { get; set; }

        public string? NeedAttention() => Warning;

        /// <summary>
        /// Empty, so a row caption has to come from NameForInspector.
        /// </summary>
        public override string ToString() => "";

        /// <summary>
        /// Yields an object, possibly null, and a nested array, so the search must look inside both
        /// to find Fido or stick.
        /// </summary>
        public IEnumerator<object?> SearchKeywordsEnumerator() => new List<object?> { Friend, new[] { "stick" } }.GetEnumerator();
    }

    [DerivedList(typeof(Ball), typeof(Rope))]
    public abstract class Toy;

    public sealed class Ball : Toy
    {
        public List<int> Bounces = [7];
    }

    public sealed class Rope : Toy;
}
