/*
 * Checks that sparse arrays, lists of lists and table ids come back from the codec's text with the
 * same content. Each test fills an object, encodes it and decodes the text, partly into an object
 * that already holds something. Reading an index can itself create an element, so the order of
 * reads and calls decides the expected counts and indexes.
 */
namespace Tarnwick.Tests.Codec;

public sealed class EncodedCollectionsTests
{
    [Fact]
    public void Reading_a_text_replaces_the_content_of_an_unlimited_array()
    {
        var marks = new UnNullableCfg<Mark>();
        marks[3]!.X = 1;
        marks.Decode(new CountlessCfg<Mark> { [700] = new() { X = 2 } }.Encode().CfgData);
        Assert.Equal([2], marks.GetAllObjs(out var indexes).Select(mark => mark.X));
        Assert.Equal([700], indexes);
        marks[700] = null;
        Assert.Equal("", new CfgEncoder().Add_IfNotDefault("m", marks).ToString());

        new Countless<Color> { [12] = Color.White }.Encode().CfgData.ToCountless(out var colors);
        Assert.Equal((Color.White, 1), (colors[12], colors.GetCount()));
    }

    [Fact]
    public void Reading_an_empty_index_creates_an_element_and_new_ones_get_higher_indexes()
    {
        var marks = new UnNullable<Mark>();
        Assert.Same(marks[1], marks.GetIfExists(1));
        Assert.Null(marks.GetIfExists(2));
        // The read of index 1 above created an element there, so the free indexes are 0 and then
        // 2. Clear does not restart the numbering, hence the 3 below.
        Assert.Equal((0, 2), (marks.AddNew(), marks.AddNew()));
        marks.Clear();
        Assert.Equal(3, marks.AddNew());
    }

    [Fact]
    public void Empty_lists_are_kept_but_not_written()
    {
        var lists = new UnNullableCfgLists<Mark>();
        lists[7]!.Add(new());
        Assert.Empty(lists[2]!);
        Assert.Null(lists[-1]);
        Assert.Equal([1, 0], lists.GetAllObjsNoOrder().Select(list => list.Count));
        // Index 7 holds 11 characters: e, the length 6, the mark's x|1|5| and a closing bar. List
        // 2, which the read above created, is left out because it is empty.
        Assert.Equal("7|11|e|6|x|1|5|||", lists.Encode().ToString());
        lists.Decode(lists.Encode().CfgData);
        Assert.Single(Assert.Single(lists));
    }

    [Fact]
    public void An_id_finds_its_entry_in_the_table_or_says_that_it_is_missing()
    {
        var (id, copy) = (new FruitId(), new FruitId());
        Assert.Equal("iid|2|-1|", id.Encode().ToString());
        id.SetEntity("pear");
        copy.Decode(id.Encode().CfgData);
        Assert.Equal((id, "Id of pear", null), (copy, copy.GetReadOnlyName(), copy.NeedAttention()));
        // The id stores a position, so once apple is gone position 1 lies past the end, although
        // pear is still in the table.
        copy.Table!.RemoveAt(0);
        Assert.Equal(("Target (Id: 1) NOT FOUND", "No Entity for 1"), (copy.GetReadOnlyName(), copy.NeedAttention()));
        copy.Table = null;
        Assert.Equal("No Entities", copy.NeedAttention());
    }

    private sealed class FruitId : SmartIntIdGeneric<string>
    {
        public List<string>? Table = ["apple", "pear"];

        protected override List<string>? GetEnities() => Table;
    }
}
