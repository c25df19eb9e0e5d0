/*
 * Checks the text that CfgEncoder writes and what the decoders make of good, odd and damaged text.
 * An entry is a tag, the length of its data and the data, each followed by "|", and data can hold
 * further entries: "sub|6|n|1|7||" holds "n|1|7|", which is six characters long. The tests go from
 * single values to whole trees that are written and read back, and then to text that must be
 * refused. Failures show in the log as well as in the result, so several tests check both.
 */
using System.Numerics;

namespace Tarnwick.Tests.Codec;

public sealed class CfgTextTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so each has a log book of its own.
    /// </summary>
    private readonly LogBook log = new();

    /// <summary>
    /// Each use makes another encoder, which the cases need because they nest one inside another.
    /// </summary>
    private static CfgEncoder New => new();

    public void Dispose() => log.Dispose();

    /// <summary>
    /// Many cases are about what is left out. A vector drops a component close to zero, so
    /// (0.0000004, 1) gives only y, but a matrix keeps the same number and writes it as 0. With two
    /// digits, 0.125 becomes 0.12 and 0.004 disappears. Add_IfNotZero also drops a value equal to
    /// its limit: 0.1 against 0.1 writes nothing, -0.2 is written. A null dictionary leaves an
    /// empty entry if its keys are strings, and nothing if they are numbers.
    /// </summary>
    [Fact]
    public void Values_are_written_in_the_exact_text_format()
    {
        (string, CfgEncoder)[] cases =
        [
            ("spd|3|2.5|on|1|y|pos|6|x|1|1||ids|13|e|1|3|e|2|17||sub|6|n|1|7||",
                New.Add("spd", 2.5f)
                    .Add_Bool("on", true)
                    .Add("pos", Vector2.UnitX)
                    .Add("ids", new List<int> { 3, 17 })
                    .Add("sub", New.Add("n", 7))),
            ("a|5|1E-05|b|6|0.0001|c|7|1234567|d|5|1E+07|e|12|1.234568E+07|f|1|0|g|9|-Infinity|",
                New.Add("a", 0.00001f).Add("b", 0.0001f).Add("c", 1234567f).Add("d", 1e7f).Add("e", 12345678f).Add("f", -0f)
                    .Add("g", float.NegativeInfinity)),
            ("t|0||v|0||", New.Add_String("t", null).Add("v", Vector3.Zero)),
            ("y|1|1|", new Vector2(0.0000004f, 1).Encode()),
            ("00|1|0|12|1|3|", new Matrix4x4 { M11 = 0.0000004f, M23 = 3 }.Encode()),
            ("x|8|9.000002|", new Vector2(9.000001f, 0).Encode()),
            ("x|8|12.34568|", new Vector2(12.345678f, 0).Encode()),
            ("x|4|0.12|", new Vector2(0.125f, 0.004f).Encode(2)),
            ("r|1|1|g|3|0.5|a|1|1|", new Color(1, 0.5f, 0).Encode()),
            ("pos|0||size|12|x|1|2|y|1|3||", new Rect(0, 0, 2, 3).Encode()),
            ("w0|3|0.5|i1|1|4|", new BoneWeight { Weight0 = 0.5f, Index1 = 4 }.Encode()),
            ("b|1|n|d|1|0|f|4|-0.2|g|1|0|", New.Add_IfTrue("a", false).Add_IfFalse("b", false).Add_IfNotNegative("c", -1)
                .Add_IfNotNegative("d", 0)
                .Add_IfNotZero("e", 0.1f, 0.1f)
                .Add_IfNotZero("f", -0.2f, 0.1f)
                .Add_IfNotEpsilon("g", 0.0000004f)),
            ("c|9|a|4|0.99||",
                New.Add_IfNotOne("a", Vector3.One).Add_IfNotBlack("b", Color.Black).Add_IfNotBlack("c", new(0, 0, 0, 0.99f))),
            ("a|0||", New.Add("a", (Dictionary<string, string>?)null).Add("b", (Dictionary<int, string>?)null)),
            ("tag|17|e|1|a|e|0||e|1|b||", New.Add("tag", new List<string?> { "a", null, "b" })),
            ("tag|8|len|1|0||", New.Add("tag", Array.Empty<Matrix4x4>())),
            ("lst|19|e|6|x|1|5||null|0|||", New.Add("lst", new List<Mark?> { new(), null })),
            ("mods|26|1|6|x|1|5||_urec|6|y|1|2|||", New.Add_Derrived("mods", new List<Mark> { new Soft(), new Stranger() })),
            ("arr|27|len|1|2|e|6|x|1|5||null|0|||", New.Add("arr", new Mark?[] { new(), null })),
            ("map|11|a|6|x|1|5|||", New.Add("map", new Dictionary<string, Mark> { ["a"] = new() })),
            ("fx|14|blur|6|x|1|5|||", New.Add_Abstract("fx", new Soft())),
            ("a|0||", New.Add("a", new List<Mark>()).Add_Abstract("b", new List<Mark>()).TryAdd("c", "no codec")),
            ("l|17|e|11|e|6|x|1|5||||", New.Add_IfNotEmpty("l", new List<List<Mark>> { new(), new() { new() } })),
            ("inds|13|e|1|3|e|2|10||vals|13|e|1|7|e|2|-2||last|1|0|", new CountlessInt { [3] = 7, [10] = -2 }.Encode()),
            ("inds|13|e|1|5|e|2|40||last|1|0|", new CountlessBool { [5] = true, [40] = true }.Encode()),
            ("inds|12|e|1|0|e|1|9||vals|22|e|6|x|1|5||e|6|x|1|5|||last|1|0|add|1|y|del|1|y|",
                new CountlessCfg<Mark> { [9] = new(), [4] = new(), [0] = new(), [4] = null }.Encode()),
        ];
        // A null object in a list is written as "null|0||", so the places of the others are kept.
        // An array puts its length first: 8 characters for "len|1|2|" and 19 for the elements make
        // 27. Setting index 4 to null removes it again, so "inds" has only 0 and 9.
        Assert.All(cases, c => Assert.Equal(c.Item1, c.Item2.ToString()));
        Assert.Empty(log.All);
    }

    [Fact]
    public void Invalid_data_is_read_as_a_default_value()
    {
        Read("e|1|5|x|1|q|").ToList(out List<int> numbers);
        // The tag x isn't a number, so its entry ends up under the key 0.
        Read("1|1|a|x|1|b|").ToDictionary(out Dictionary<int, string> byNumber);
        // A Q stands where "|" should follow the data. The reader goes by the length and accepts
        // it, so b is still found.
        Read("a|1|xQb|1|y|").ToDictionary(out Dictionary<string, CfgData> byTag);
        (object, object)[] cases =
        [
            (7, Read("abc").ToInt(7)), (0u, Read("-1").ToUInt()), (0f, Read("1,5").ToFloat()), (25f, Read(" 2.5e1 ").ToFloat()),
            (false, Read("Y").ToBool()), (true, Read("on").ToBool("on")), (DayOfWeek.Friday, Read("Funday").ToEnum(DayOfWeek.Friday)),
            (Vector4.UnitX, Read("x|1|1|q|1|5|").ToVector4()), (new Rect(0, 0, 2, 3), Read("size|12|x|1|2|y|1|3||").ToRect()),
            (new BoneWeight { Weight3 = 2 }, Read("i0|1|q|w3|1|2|").ToBoneWeight()), (2, Read("len|1|2|e|0||").ToArray(out _).Length),
            ("5 0", string.Join(' ', numbers)), ("[1, a][0, b]", string.Concat(byNumber)), ("[a, x][b, y]", string.Concat(byTag)),
        ];
        Assert.All(cases, c => Assert.Equal(c.Item1, c.Item2));
        // Only the unknown tag q is logged. The values that can't be parsed turn into defaults
        // without a message.
        Assert.Equal(["Unknown component: q"], log.All);
    }

    /// <summary>
    /// A length must be a number, not negative, and no longer than the rest of the text. The
    /// largest int is among the cases because adding it to a position would overflow.
    /// </summary>
    [Theory]
    [InlineData("|1|x|", "Tag was empty after [] tag. Position: 1 Length: 5")]
    [InlineData("a|x|y|", "Couldn't get next splitter section [a] of a|x|y|")]
    [InlineData("a|5|xy|", "Couldn't get next splitter section [a] of a|5|xy|")]
    [InlineData("a|-1|xy|", "Couldn't get next splitter section [a] of a|-1|xy|")]
    [InlineData("a|2147483647|", "Couldn't get next splitter section [a]")]
    public void A_damaged_entry_is_logged_and_ends_the_reading(string text, string told)
    {
        Assert.Throws<FormatException>(() => new Mark().Decode(Read(text)));
        Assert.StartsWith(told, Assert.Single(log.Errors));
    }

    [Fact]
    public void Tags_and_data_must_be_read_in_turn()
    {
        var decoder = new CfgDecoder("a|1|x|");
        Assert.Equal("Was expecting Get Tag", Assert.Throws<InvalidOperationException>(() => decoder.GetData()).Message);
        // The same decoder is used again. At first it wanted a tag; after the failed GetData it
        // says that data is due.
        Assert.Equal("Was expecting Get Data", Assert.Throws<InvalidOperationException>(() => decoder.ToList()).Message);
    }

    [Fact]
    public void A_key_that_would_make_the_text_unreadable_is_left_out()
    {
        // "a|a" contains the separator, and an empty tag is refused when read. Each is logged, and
        // the rest is still written.
        Assert.Equal("b|1|2|", new Dictionary<string, int> { ["a|a"] = 1, ["b"] = 2, [""] = 3 }.Encode().ToString());
        Assert.Equal(2, log.Errors.Count());
    }

    [Fact]
    public void Each_kind_of_list_reads_the_same_entries_in_its_own_way()
    {
        var data = Read("blur|6|x|1|1||_lstMeta|1|?|_lst|19|null|0||1|6|x|1|3|||e|0||System.Object|0||");
        // The tag doesn't matter here: each entry becomes a Mark, and one without x keeps the
        // default 5. "_lstMeta" is skipped, and the two entries inside "_lst" join the same list,
        // which makes five.
        data.ToList(out List<Mark> plain);
        // Now the tag must name a class. "blur" does; "null", "1", "e" and "System.Object" give
        // null.
        data.ToList(out List<Mark?> tagged, TaggedTypes<Mark>.DerrivedList!);
        // Here "1" stands for blur and the name "blur" itself gives null, while "e" gives a sharp
        // one.
        data.ToList_Derrived(out List<Mark?> listed);
        Assert.Equal("none1 none5 none3 none5 none5", Told(plain));
        Assert.Equal("blur1 - - - -", Told(tagged));
        Assert.Equal("- - blur3 sharp5 -", Told(listed));

        Read("e|6|x|1|7||_lstMeta|6|x|1|8||e|6|x|1|9||").TryToListElements(plain);
        // The list is filled by position. "_lstMeta" changes nothing but uses up position 1, so 9
        // goes to position 2, and the last two stay as they were.
        Assert.Equal("none7 none5 none9 none5 none5", Told(plain));

        static string Told(IEnumerable<Mark?> marks) => string.Join(' ', marks.Select(m => m is null ? "-" : m.ClassTag + m.X));
    }

    [Fact]
    public void Tolerant_reading_skips_a_failing_entry_but_only_in_its_own_text()
    {
        var mark = new Mark();
        new CfgDecoder("x|1|1|boom|0||x|1|3|").DecodeTagsIgnoreErrors(mark);
        // The 3 comes from the entry after the failing one, so the reading went on.
        Assert.Equal((3, 1), (mark.X, log.Errors.Count()));
        // The same object is read again in the strict way, and now the exception must reach the
        // caller.
        Assert.Throws<InvalidOperationException>(() => mark.Decode(Read("boom|0||")));
    }

    [Fact]
    public void An_object_whose_own_code_decodes_its_text_again_still_gets_the_entries()
    {
        var looping = new Looping();
        looping.Decode(Read("x|1|8|"));
        Assert.Equal(8, looping.X);
        Assert.Equal(["Decode Full is probably calld from Decode Custom call"], log.Errors);
    }

    [Fact]
    public void Random_nested_values_are_the_same_after_writing_and_reading()
    {
        var chance = new Chance(21);
        for (var i = 0; i < 200; i++)
        {
            var tree = Tree.Random(chance, 3);
            // The trees are compared as text, so a value counts as kept if it prints the same.
            Assert.Equal(tree.ToString(), tree.Encode().CfgData.Decode<Tree>().ToString());
        }
    }

    [Fact]
    public void A_damaged_text_is_either_read_or_logged_and_its_effects_undone()
    {
        var (chance, refused) = (new Chance(22), 0);
        for (var i = 0; i < 2000; i++)
        {
            var tree = Tree.Random(chance, 1);
            // This makes sure that the tree has something to lose if a failed reading isn't
            // undone.
            tree.Marks.Add(new Soft());
            var (before, told, text) = (tree.ToString(), log.Errors.Count(), Tree.Random(chance, 1).Encode().ToString());
            var place = chance.Next(text.Length);
            // Up to two characters are removed, never more than are left, and one is put in. For i
            // = 7, one goes (7 % 3) and "-" comes (7 % 5 is 2). As 3 and 5 have no common factor,
            // all fifteen pairs occur.
            if (tree.TryDecode(Read(text.Remove(place, Math.Min(i % 3, text.Length - place)).Insert(place, "|9-x0"[i % 5].ToString()))))
                continue;
            refused++;
            Assert.True(log.Errors.Count() > told);
            Assert.Equal(before, tree.ToString());
        }

        // At least half of the texts must be refused and at least one read, so that both outcomes
        // are really tested.
        Assert.InRange(refused, 1000, 1999);
    }

    [Theory]
    [InlineData("_lst", "ch")]
    [InlineData("e", "ch")]
    public void Too_deeply_nested_texts_are_refused(string inner, string outer)
    {
        var text = New;
        // The text grows from the inside out. "_lst" is put directly into itself 600 times; "e"
        // takes turns with "ch", as children in a tree do, except at the innermost level, where
        // there is nothing to wrap yet.
        for (var level = 0; level < 600; level++)
            text = inner == "e" && level > 0 ? New.Add(inner, New.Add(outer, text)) : New.Add(inner, text);
        Assert.False(new Tree().TryDecode(New.Add(outer, text).CfgData));
        // One message is expected for the whole text, not one for each level that is given up.
        Assert.Contains("levels deep", Assert.Single(log.Errors));
        // The text claims two billion elements and has none, so the length can't be believed. The
        // line after it shows that ordinary nesting is still accepted.
        Assert.False(new Tree().TryDecode(Read("t|18|len|10|2000000000||")));
        Assert.True(new Tree().TryDecode(Read("ch|5|e|0|||")));
    }

    private static CfgData Read(string text) => new(text);

    private sealed class Looping : Mark, ICfgCustom
    {
        /// <summary>
        /// Decoding a Looping calls this method, which decodes the same object again. That would
        /// never end if the decoder didn't notice the repetition.
        /// </summary>
        public void DecodeInternal(CfgData data)
        {
            // Another object is decoded in between, and the repetition must be noticed all the
            // same.
            new CountlessInt().Decode(default(CfgData));
            this.Decode(data);
        }
    }
}
