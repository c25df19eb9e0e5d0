/*
 * Tests how classes are registered under tags and how lists of such classes use the registration.
 * The lookups run on the Mark family from the samples, and the nested Twin classes provoke a clash
 * of tags. The later tests rely on the registration to change an element's class and to fill a
 * module list from text.
 */
namespace Tarnwick.Tests.Codec;

public sealed class TaggedTypesTests
{
    [Fact]
    public void Only_classes_that_carry_a_tag_themselves_are_listed()
    {
        var all = TaggedTypes<Mark>.DerrivedList!;
        // Sharp gives a display name of its own, while Soft falls back to its tag.
        Assert.Equal(["Sharp mark", "blur"], all.DisplayNames);
        Assert.Equal(("blur", null), (all.GetTag(typeof(Soft)), all.GetTag(typeof(Stranger))));
        // The first argument is a position in the list of types, 0 for Sharp. A Stranger derives
        // from Sharp but does not count as a duplicate of it.
        Assert.True(all.CanAdd(0, new List<Mark?> { new Stranger(), null }));
        Assert.False(all.CanAdd(0, new List<Mark> { new Sharp() }));
        Assert.True(all.CanAdd(1, new List<Mark> { new Soft() }));
        Assert.Null(TaggedTypes<Color>.DerrivedList);
    }

    [Fact]
    public void If_two_classes_have_the_same_tag_only_the_first_is_used()
    {
        using var log = new LogBook();
        Assert.Equal([typeof(First)], TaggedTypes.TryGetOrCreate(typeof(Twin))!);
        Assert.Equal([$"Class Second and class {typeof(First).FullName} both share the same tag t"], log.Errors);
    }

    [Fact]
    public void An_element_keeps_its_state_when_its_class_is_changed()
    {
        var marks = new List<Mark> { new Sharp { X = 9 } };
        marks.TryChangeObjectType(0, typeof(Soft));
        // A fresh Soft would hold 5, so the 9 shows that the state was carried over.
        Assert.Equal(9, Assert.IsType<Soft>(marks[0]).X);
    }

    [Fact]
    public void Missing_modules_are_created_only_when_the_list_is_first_used()
    {
        var modules = new TaggedModulesList<Mark>();
        var text = new CfgData("pgns|22|gone|0||blur|6|x|1|2|||");
        modules.Decode(text);
        // Encoding is the first use, and it adds the missing sharp module with its default 5. The
        // unknown entry gone is dropped. After the second Decode, GetModule alone does not create
        // one.
        Assert.Equal("pgns|29|blur|6|x|1|2||sharp|6|x|1|5|||", modules.Encode().ToString());
        modules.Decode(text);
        Assert.Null(modules.GetModule<Sharp>());
        Assert.Equal(2, modules.GetModule<Soft>()!.X);
    }

    private abstract class Twin : IGotClassTag
    {
        public string ClassTag => "t";
    }

    [TaggedTypes.Tag("t")]
    private sealed class First : Twin;

    [TaggedTypes.Tag("t", "Second")]
    private sealed class Second : Twin;
}
