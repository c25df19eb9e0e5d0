/*
 * Checks how a label breaks, fits and measures its text. The first test asks LineBreaks alone; the
 * others make a world, add a label and read its Layout, Measure or caret positions. Where exact
 * widths matter, BoxFont replaces the main font, so that a width is the number of letters times
 * the font size. The remaining tests use the default font and compare results only with each
 * other.
 */
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Tests.Typography;

public class LineTests
{
    [Theory]
    [InlineData("one two  three", "one |two  |three")]
    [InlineData("a well-known man, -5 or 2024-01", "a |well-|known |man, |-5 |or |2024-01")]
    [InlineData("10 000 coins in 2 years", "10 000 |coins |in |2 |years")]
    [InlineData("room 12 345 6789", "room |12 345 |6789")]
    [InlineData("Persuasion II, or may I go to job 13", "Persuasion II, |or |may |I |go |to |job 13")]
    [InlineData("no\u00A0break, some\u200Bwhere", "no\u00A0break, |some\u200B|where")]
    [InlineData("￼ 500 for ￼ you", "￼ 500 |for |￼ |you")]
    [InlineData("橋の下、「百万円」だ！", "橋|の|下、|「百|万|円」|だ！")]
    [InlineData("ちょっとデート…100円", "ちょっ|と|デー|ト…100円")]
    [InlineData("买iPhone（新）吧——好", "买|iPhone|（新）|吧——好")]
    [InlineData("다리 밑에서, 정상까지", "다리 |밑에서, |정상까지")]
    [InlineData("महीने में क्षत्रिय", "महीने |में |क्षत्रिय")]
    public void Lines_may_end_at_these_places(string text, string expected)
    {
        // MayBreak(text, i) tells whether a new line may start at index i, so the bar goes before
        // that character. In "one two  three" these are 4 and 9: spaces stay with the word before
        // them.
        var parts = text.Select((c, i) => LineBreaks.MayBreak(text, i) ? $"|{c}" : $"{c}");
        Assert.Equal(expected, string.Concat(parts));
    }

    /// <summary>Letters of this font are as wide as high: the room holds three lines of ten letters.</summary>
    [Theory]
    [InlineData("ab cd ef gh", "ab cd ef/gh")]
    [InlineData("abcdefghij kl", "abcdefghij/kl")]
    [InlineData("abcdefghijklmn op", "abcdefghij/klmn op")]
    [InlineData("abcdefghi   jk", "abcdefghi/jk")]
    [InlineData("ab  \n\ncd\nef ", "ab  //cd/ef ")]
    [InlineData("ab\n", "ab/")]
    [InlineData("", "")]
    [InlineData("ab <b>cd</b> ef gh", "ab <b>cd</b> ef/gh")]
    [InlineData("abcdefghij kl", "abcdefghij kl", "one line")]
    [InlineData("abcdefghij kl", "abcdefghi...", "one line, dots")]
    [InlineData("ab cd ef gh ij kl mn", "ab cd ef/gh ij kl...", "two lines")]
    [InlineData("ab cd ef gh", "ab cd/ef gh", "centred")]
    [InlineData("abcdefghijkl mn", "abcdefghij/kl mn", "centred")]
    [InlineData("ab cd ef gh\nabcdefghij", "ab cd/ef gh/abcdefghij", "centred")]
    [InlineData("abcd. ef ghijk", "abcd./ef ghijk")]
    [InlineData("abcd. ef ghijk", "abcd./ef ghijk", "centred")]
    [InlineData("abcd. ef ghijklmn", "abcd. ef/ghijklmn")]
    [InlineData("ab efgh. Ijk l", "ab efgh./Ijk l", "centred")]
    [InlineData("ab cd efgh. Ij kl", "ab cd/efgh./Ij kl", "centred")]
    [InlineData("abcd efgh. I", "abcd/efgh. I", "centred")]
    [InlineData("ab cd ef. Ijk", "ab cd/ef. Ijk", "centred")]
    [InlineData("それだ！キュッとなるやつ。", "それだ！/キュッとなるやつ。", "centred")]
    [InlineData("それだ！ キュッとなるやつ。", "それだ！/キュッとなるやつ。", "centred")]
    [InlineData("「それだ！」キュッとなるやつ", "「それだ！」/キュッとなるやつ", "centred")]
    [InlineData("ab cd ef gh ij kl mn", "ab cd ef/gh ij kl", "two lines, clipped")]
    [InlineData("ab cd ef gh ij kl mn op qr st", "ab cd ef/gh ij kl/mn op qr...", "dots")]
    [InlineData("ab cd ef gh ij kl mn op qr st", "ab cd ef/gh ij kl/mn op qr/st")]
    [InlineData("abcd efgh i", "abcd efgh i", "shrink", 0.909)]
    [InlineData("abcd efgh ij", "abcd efgh/ij", "shrink")]
    [InlineData("abcdefghijk lmn", "abcdefghijk/lmn", "shrink", 0.9)]
    [InlineData("abcd efgh ij", "abcd efgh ij", "shrink, one line", 0.85)]
    [InlineData("ab cdefghijklmn", "ab/cdefghijklmn", "shrink", 0.8)]
    [InlineData("abcdefghijklmn", "abcdefghijklmn", "shrink", 0.7)]
    [InlineData("abcdefghijklmnopqrst", "abcdefghijk/lmnopqrst", "shrink", 0.85)]
    [InlineData("ab cd ef gh ij kl mn op qr st", "ab cd ef gh/ij kl mn op/qr st", "shrink", 0.9)]
    public void A_text_fits_into_its_room(string text, string lines, string how = "", double factor = 1)
    {
        using var world = new World();
        // The font holds the dots too, since an ellipsis needs room of its own. A new case should
        // use only these characters, or its widths come from another font.
        world.Fonts.Main = BoxFont.With("abcdefghijklmnopqrstI .…それだキュッとなるやつ。！「」");
        var label = new SceneObject("label").Add<Label>();
        (label.Text, label.FontSize, label.Weight) = (text, 10, 400);
        // At size 10 a line takes ten letters: "ab cd ef" needs 80, but with " gh" it would need
        // 110, so gh moves down.
        label.Placement.SizeDelta = new(100, 38);
        label.Wraps = !how.Contains("one line");
        // Zero sets no limit on the number of lines.
        label.MaxLines = how.Contains("two lines") ? 2 : 0;
        label.Align = how.Contains("centred") ? TextAlign.Center : default;
        label.ShrinkToFit = how.Contains("shrink");
        label.Overflow = how.Contains("clip") ? TextOverflow.Clip : how.Contains("dots") ? TextOverflow.Ellipsis : TextOverflow.Overflow;

        var layout = label.Layout;
        // Start and End count in the source text, so tags appear in the expected lines. Spaces at
        // a wrap belong to no line, as in "abcdefghi/jk", but spaces before a line break stay in
        // theirs.
        Assert.Equal(
            lines, string.Join('/', layout.Lines.Select((l, i) => text[l.Start..l.End] + (layout.Fitted[i].HasDots ? "..." : ""))));
        // The factor scales the font size: "abcd efgh i" needs 110 at size 10, and 100 / 110 is
        // 0.909.
        Assert.Equal(factor, layout.Factor, 0.001);
    }

    [Fact]
    public void A_text_fits_into_exactly_the_size_that_it_has_measured()
    {
        using var world = new World();
        var label = new SceneObject("label").Add<Label>();
        foreach (var text in new[] { "Buy the house by the lake", "Купить дом у озера", "<b>1,250,000</b> a month",
            "two\nlines <size=50>here</size>" })
        {
            // These twelve sizes from 17.3 to 58 give uneven widths, so that a rounding error
            // between measuring and layout would show.
            for (var size = 17.3f; size < 60; size += 3.7f)
            {
                (label.Text, label.FontSize) = (text, size);
                var natural = label.Measure(float.PositiveInfinity);
                label.Placement.SizeDelta = natural;
                // Without a limit only a line break in the text starts a new line. A room of just
                // this size must not push the last word down.
                Assert.Equal(text.Contains('\n') ? 2 : 1, label.Layout.Lines.Count);

                var narrow = label.Measure(natural.X * 0.6f);
                // Six tenths of the natural width force at least one wrap, so the text becomes
                // higher.
                Assert.True(narrow.X <= natural.X * 0.6f && narrow.Y > natural.Y);
                label.Placement.SizeDelta = narrow;
                Assert.Equal(narrow, label.Layout.Size);
            }
        }
    }

    [Fact]
    public void A_new_text_requests_a_new_layout_only_if_its_size_changes()
    {
        using var world = new World();
        var label = new SceneObject("label").Add<Label>();
        (label.TabularNumbers, label.Text) = (true, "11:11");
        label.Measure(500);
        // Changes made so far must be worked off first, or the flag would already be set before
        // the new text comes.
        world.Step();
        label.Text = "20:48";
        // Tabular digits share one width, so "20:48" is as wide as "11:11", while "120:48" has one
        // digit more.
        Assert.False(label.Placement.IsListedAsChanged);
        label.Text = "120:48";
        Assert.True(label.Placement.IsListedAsChanged);
    }

    /// <summary>
    /// The number counts the places inside a character where the caret may not stop. In the second
    /// text these are the accent after e, the middle of the surrogate pair and the vowel signs of
    /// कि and की.
    /// </summary>
    [Theory]
    [InlineData(
        "The old bench\nknows <b>more</b> about <color=red>money</color> than\n\n<size=50>the</size> bank <sprite name=x> across", 0)]
    [InlineData("e\u0301tude \U0001F600 कि की 橋の下から頂点まで。", 4)]
    public void Every_position_of_the_caret_leads_back_to_its_character(string text, int inside)
    {
        using var world = new World();
        var label = new SceneObject("label").Add<Label>();
        label.Text = text;
        label.Align = TextAlign.Center;
        // An uneven pivot shows whether CaretAt and IndexAt use the same origin.
        label.Placement.Pivot = new(0.2f, 0.7f);
        label.Placement.SizeDelta = new(230, 300);

        var shaped = label.Layout.Shaped;
        // Stops has one entry more than the shaped text, for the place after its end. ToSource
        // turns each stop into an index of the text with its tags.
        var stops = Enumerable.Range(0, shaped.Text.Length + 1).Where(i => shaped.Stops[i]).Select(shaped.ToSource).ToArray();
        Assert.Equal(shaped.Text.Length + 1 - inside, stops.Length);
        foreach (var place in stops)
            Assert.Equal(place, label.IndexAt(label.CaretAt(place).Center));
        // Points far outside lead to the nearest end: y grows upwards, so the upper left is the
        // start and the lower right the end.
        Assert.Equal(0, label.IndexAt(new(-9999, 9999)));
        Assert.Equal(text.Length, label.IndexAt(new(9999, -9999)));
    }

    [Theory]
    [InlineData("ab<sprite name=x>cd", true)]
    [InlineData("ab<sprite=7>cd", false)]
    public void A_picture_keeps_a_little_distance_from_a_word(string text, bool hasRoom)
    {
        using var world = new World();
        world.Fonts.Main = BoxFont.With("abcd ");
        var label = new SceneObject("label").Add<Label>();
        (label.FontSize, label.Weight, label.Wraps) = (10, 400, false);
        // Splitting at the brackets gives "ab", "sprite name=x" and "cd". Each is measured alone,
        // so the sum holds no distance between them.
        var width = text.Split('<', '>').Sum(part => Measure(part.StartsWith("sprite") ? $"<{part}>" : part));
        // The margin of 0.01 absorbs rounding in the sum.
        Assert.Equal(hasRoom, Measure(text) > width + 0.01f);

        float Measure(string part)
        {
            label.Text = part;
            return label.Measure(float.PositiveInfinity).X;
        }
    }
}
