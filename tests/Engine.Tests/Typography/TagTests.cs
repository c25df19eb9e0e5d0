/*
 * Checks which looks TagReader gives to the parts of a tagged text. Read returns the text without
 * its tags and a list of looks, each with the index where it starts. Describe writes both as one
 * string, with the look from Parts in braces before the characters it applies to, so that a case
 * is a plain comparison of strings.
 */
using System.Text;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Tests.Typography;

public class TagTests
{
    /// <summary>Each change of look stands in braces: b, i, the size or its factor, the colour, opacity, line height, picture.</summary>
    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("a <b>b <i>c</i></b> d", "a {b}b {b i}c{} d")]
    [InlineData("<B>A</b> <SIZE=40>B</Size> <COLOR=#CE383E>C</COLOR>", "{b}A{} {40}B{} {#CE383EFF}C")]
    [InlineData("<b><b>a</b>b</b>c", "{b}ab{}c")]
    [InlineData("open <b>to the <color=#33B267>end", "open {b}to the {b #33B267FF}end")]
    [InlineData("stray</color></b></size></i></link></line-height> end", "stray end")]
    [InlineData("<size=80%>a<size=20>b</size>c</size>d", "{x0.8}a{20}b{x0.8}c{}d")]
    [InlineData("<#32A10C>a<color=red>b</color>c</color>d", "{#32A10CFF}a{#FF0000FF}b{#32A10CFF}c{}d")]
    [InlineData("<color=\"#32A10C80\">a", "{#32A10C80}a")]
    [InlineData("a<alpha=#80>b<b>c</b><alpha=#00>d<alpha=#FF>e", "a{50%}b{50% b}c{0%}d{}e")]
    [InlineData("<link=dummy>Go</link>", "Go")]
    [InlineData("a<br>b<line-height=150%>\nc", "a\nb{lines 1.5}\nc")]
    [InlineData("<sprite name=Money> 5<SPRITE NAME=\"Star\"><sprite=7>", "{:Money}*{} 5{:Star}*{:7}*")]
    [InlineData("<b><sprite name=Money></b>", "{b :Money}*")]
    [InlineData("2 < 3 > 1 <3 <nothing> <color=nobody> <size=x> <sprite name=> <#12>",
        "2 < 3 > 1 <3 <nothing> <color=nobody> <size=x> <sprite name=> <#12>")]
    [InlineData("a < <b>b</b", "a < {b}b</b")]
    public void Tags_change_the_look_of_the_text(string text, string looks) => Assert.Equal(looks, Describe(TagReader.Read(text)));

    private static string Describe(TaggedText tagged)
    {
        var text = new StringBuilder();
        for (var i = 0; i < tagged.Looks.Count; i++)
        {
            var (start, look) = tagged.Looks[i];
            // A look applies until the next one starts, and the last until the end of the text.
            var end = i + 1 < tagged.Looks.Count ? tagged.Looks[i + 1].Start : tagged.Text.Length;
            // A tag closed at the very end leaves a look without characters, which is not shown:
            // "<COLOR=#CE383E>C</COLOR>" ends with C and no braces. An empty text still gets its
            // first look.
            if (start == tagged.Text.Length && start > 0)
                break;
            // A plain look at the start is left out, but later it appears as {} to show that the
            // look has ended.
            if (i > 0 || look != TagLook.Plain)
                text.Append('{').AppendJoin(' ', Parts(look)).Append('}');
            text.Append(tagged.Text[start..end].Replace(TagReader.PictureMark, '*'));
        }

        return text.ToString();
    }

    private static IEnumerable<string> Parts(TagLook look)
    {
        // The order of these parts is the order in the expected strings, as in {50% b}. The value
        // #80 is 128 of 255, so it rounds to 50%.
        if (look.Alpha < 1)
            yield return $"{Math.Round(look.Alpha * 100)}%";
        if (look.IsBold)
            yield return "b";
        if (look.IsItalic)
            yield return "i";
        // Relative size 1 is the normal size and stays unmentioned. The invariant format keeps the
        // point in x0.8 on a machine with another language.
        if (look is not { Size: 1, IsSizeRelative: true })
            yield return FormattableString.Invariant($"{(look.IsSizeRelative ? "x" : "")}{look.Size}");
        if (look.Color is { } color)
            yield return color.ToHex();
        if (look.LineHeight != 1)
            yield return FormattableString.Invariant($"lines {look.LineHeight}");
        if (look.Picture is { } picture)
            yield return $":{picture}";
    }
}
