/*
 * Drives inspector pages the way a user would. A test hands PageOnScreen a drawing function, taps
 * captions or types into fields, and then compares the data behind the page. The drawing functions
 * work on captured local variables, often by ref, so a choice on the page shows up directly in the
 * test. A chooser that is closed has a caption such as ">Lamp [Show]", and tapping it opens the
 * options that the next tap picks from.
 */
using System.Numerics;
using Tarnwick.Tests.Codec;
using Tovlin.Engine.Headless;
using static Tarnwick.Tests.Inspector.CollectionTests;

namespace Tarnwick.Tests.Inspector;

/// <summary>Pages on which objects of the scene, members of enumerations, classes and values of materials are chosen.</summary>
public class ChoiceTests
{
    private enum Size
    {
        Small,
        VeryLarge,
    }

    [Fact]
    public void Scene_objects_can_be_renamed_and_cleared_in_a_list_and_empty_rows_removed()
    {
        using var world = new World();
        var (lamp, crate, open) = (new SceneObject("Lamp"), new SceneObject("Crate"), -1);
        List<SceneObject?> things = [lamp, crate];
        using var page = new PageOnScreen(() => "Things".TaviLabel().Edit_List_UObj(things, ref open));
        // The text goes to the first row, and its line break completes the entry. What changes is
        // the name of the scene object, not the list.
        page.Type("Things", "Torch\n");
        Assert.Equal(("Torch", "Crate"), (lamp.Name, crate.Name));

        page.Tap("Organize collection elements", "Null this element.");
        Assert.Equal([null, crate], things);
        // The list still holds a reference to the destroyed crate, yet its row must count as
        // empty, like the null above it.
        crate.Destroy();
        world.Step();
        page.Tap("Remove all null elements");
        Assert.Empty(things);
        Assert.Empty(page.Errors);
    }

    [Fact]
    public void The_scene_is_searched_again_only_on_request()
    {
        using var world = new World();
        SceneObject? chosen = new("Lamp");
        using var page = new PageOnScreen(() => "Thing".TaviLabel().SelectInScene(ref chosen));
        // Created after the page, so the opened list lacks it until the refresh.
        var crate = new SceneObject("Crate");
        page.Tap(">Lamp [Show]");
        Assert.DoesNotContain("Crate", page.Captions);
        page.Tap("Refresh List", "Crate");
        Assert.Same(crate, chosen);
    }

    [Fact]
    public void An_element_is_chosen_by_its_number_or_name_and_a_missing_one_is_shown_in_brackets()
    {
        List<Dog> dogs =
            [new() { NameForInspector = "Rex", IndexForInspector = 10 }, new() { NameForInspector = "Bo", IndexForInspector = 20 }];
        // Neither value fits: the dogs have the numbers 10 and 20, and "rex" differs from "Rex" in
        // its case. Both are therefore shown in brackets and stay unchanged until something is
        // chosen.
        var (number, name) = (15, "rex");
        using var page = new PageOnScreen(() =>
        {
            tavi.Select_iGotIndex(ref number, dogs, showIndex: true).Nl();
            tavi.Select_iGotName(ref name, dogs).Nl();
        });
        page.Tap(">[15] [Show]", "20: Bo", ">[rex] [Show]", "Rex");
        // The number stored is the dog's own IndexForInspector, not its position in the list.
        Assert.Equal((20, "Rex"), (number, name));
    }

    [Fact]
    public void A_new_row_of_an_enum_list_repeats_the_last_one()
    {
        List<Size> sizes = [];
        using var page = new PageOnScreen(() => "Sizes".TaviLabel().Edit_List_Enum(sizes));
        // The first row starts as Small and is changed to VeryLarge. The next two rows copy that,
        // and one of the three is deleted.
        page.Tap("Add Size", ">Small [Show]", "Very large", "Add Size", "Add Size", "<Delete>");
        Assert.Equal([Size.VeryLarge, Size.VeryLarge], sizes);
    }

    [Fact]
    public void Objects_of_tagged_classes_are_created_and_keep_their_data_in_another_class()
    {
        var (marks, meta, mark) = (new List<Mark>(), new tavi.CollectionInspectorMeta("Marks"), (Mark?)new Sharp { X = 9 });
        using var page = new PageOnScreen(() =>
        {
            meta.Edit_List(marks, TaggedTypes<Mark>.DerrivedList!);
            "Kind".TaviLabel().SelectType(ref mark);
        });
        page.Tap("Instantiate Class Options", "<Create>");
        // The page has two captions "<Create>", one per class; skip: 1 takes the second.
        page.World.TapCaption("<Create>", skip: 1);
        Assert.Equal(TaggedTypes<Mark>.DerrivedList!.Types, marks.Select(made => made.GetType()));

        page.Tap(">Sharp mark [Show]");
        // Options are numbered, as in "1: name". Single also checks that just one such option is
        // offered.
        page.Tap(page.Captions.Single(caption => caption is [>= '0' and <= '9', ':', ..]));
        // The object is replaced by one of the other class, and the value 9 of X is carried over.
        Assert.Equal(9, Assert.IsType<Soft>(mark).X);
        Assert.Empty(page.Errors);
    }

    [Fact]
    public void Each_kind_of_collection_can_be_opened_alone_and_closed_again()
    {
        // The context remembers which of the collections is open. Without it the five entries
        // could not hide each other.
        var (context, meta) = (new tavi.EnterExitContext(), new tavi.CollectionInspectorMeta("Row"));
        var (row, open) = (new Dog[2] { new(), new() }, -1);
        Dictionary<string, Dog> kennels = new() { ["a"] = new(), ["b"] = new() };
        var pairs = new tavi.CollectionInspectorMeta("Pairs");
        List<Dog> pack = [new(), new()];
        List<SceneObject> things = [];
        using var page = new PageOnScreen(() =>
        {
            // The block has to span all five entries, as they share its state.
            using var block = context.StartContext();
            meta.Enter_Array(ref row!).Nl();
            "Kennels".TaviLabel().Enter_Dictionary(kennels, ref open).Nl();
            pairs.Enter_Dictionary(kennels).Nl();
            "Pack".TaviLabel().Enter_List(pack).Nl();
            "Things".TaviLabel().Enter_List_UObj(things).Nl();
        });
        // The number in brackets is the count of elements; an empty collection gets "NO" instead.
        string[] headers = ["Row [2]", "Kennels [2]", "Pairs [2]", "Pack [2]", "NO Things"];
        foreach (var header in headers)
        {
            page.Tap(header);
            // The replacements leave the bare name, so "Row [2]" becomes "Row" and "NO Things"
            // becomes "Things".
            Assert.Contains(header.Replace("NO ", "").Replace(" [2]", ""), page.Captions);
            Assert.Empty(page.Captions.Intersect(headers));
            page.Tap("<Exit>");
            // Intersect keeps the order of the captions, so this also checks that the headers
            // return in their old order.
            Assert.Equal(headers, page.Captions.Intersect(headers));
        }

        Assert.Empty(page.Errors);
    }

    [Fact]
    public void A_numbered_pair_gets_the_next_free_key()
    {
        Dictionary<int, string> notes = new() { [0] = "a", [1] = "b", [3] = "c" };
        using var page = new PageOnScreen(() => tavi.AddDictionaryPairOptions(notes));
        // The suggested key starts at 0, which is taken.
        Assert.Contains("Key 0 already exists", page.Captions);
        // The search finds 2. After that pair is added the next one must skip 3, which is in use,
        // and gets 4.
        page.Tap("Find Free index", "Add new Value", "Add new Value");
        Assert.Equal([0, 1, 2, 3, 4], notes.Keys.Order());
        Assert.Equal("c", notes[3]);
    }

    [Fact]
    public void The_fields_of_a_material_change_its_values()
    {
        using var world = new World();
        var (material, glow) = (new Material(new Effect("Plain")), new ShaderProperty.FloatValue("_Glow"));
        using var page = new PageOnScreen(() =>
        {
            material.TaviToken().Edit("SHINY").Nl();
            material.TaviToken().Edit(glow).Nl();
            material.TaviToken().Edit_Texture("_MainTex", "Picture").Nl();
        });
        page.Tap("SHINY");
        // The typed text is read as a number and stored in the material itself.
        page.Type("_Glow", "0.25");
        Assert.Equal((true, 0.25f), (material.HasKeyword("SHINY"), material.Get(glow)));
        Assert.Contains("Picture", page.Captions);
    }

    [Fact]
    public void A_box_has_twelve_different_edges_as_long_as_its_sides()
    {
        // A set drops an edge that is drawn twice from the same start to the same end, so a
        // repeated edge would leave fewer than twelve.
        HashSet<(Vector3 From, Vector3 To)> edges = [];
        var turn = Quaternion.CreateFromYawPitchRoll(1, 2, 3);
        tavi.SceneDraw.DrawRotatedCube(Vector3.One, turn, new(1, 2, 3), (from, to) => edges.Add((from, to)));
        // The turn does not change lengths, so a box of 1 by 2 by 3 has four edges of each length.
        // Rounding removes the small errors of the rotation.
        Assert.Equal(
            [1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3], edges.Select(edge => Math.Round(Vector3.Distance(edge.From, edge.To), 3)).Order());
    }
}
