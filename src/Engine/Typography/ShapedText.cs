using SkiaSharp;
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Typography;

/// <summary>Consecutive characters with the same font, size and look, or one picture, which has no font.</summary>
internal readonly record struct ShapedRun(int Start, int End, int FirstGlyph, int EndGlyph, FontFace? Face, float Size, TagLook Look)
{
    /// <summary>The width of the stroke that makes up for a weight that the font lacks.</summary>
    public float Thickness { get; init; }

    /// <summary>The picture; null for characters.</summary>
    public Sprite? Picture { get; init; }
}

/// <summary>The glyphs of a text on a single line. Breaking the text into lines doesn't change them.</summary>
internal sealed class ShapedText(TaggedText tagged)
{
    public string Text { get; } = tagged.Text;

    /// <summary>The horizontal position of each character, and of the end of the text.</summary>
    public float[] Pens { get; } = new float[tagged.Text.Length + 1];

    /// <summary>
    /// Whether the caret may be placed before a character. It can't be inside a syllable, an emoji or an accented letter.
    /// </summary>
    public bool[] Stops { get; } = new bool[tagged.Text.Length + 1];

    public List<ShapedRun> Runs { get; } = [];

    public List<ushort> Glyphs { get; } = [];

    public List<SKPoint> Places { get; } = [];

    /// <summary>For each glyph, the first character that it represents.</summary>
    public List<int> Characters { get; } = [];

    /// <summary>Converts an index of the shown text to one of the text with tags.</summary>
    public int ToSource(int character) => tagged.Sources is { } sources ? sources[character] : character;

    /// <summary>
    /// Converts an index of the text with tags to one of the shown text. An index inside a tag gives the next shown character.
    /// </summary>
    public int FromSource(int place)
    {
        place = Math.Max(place, 0);
        if (tagged.Sources is not { } sources)
            return Math.Min(place, Text.Length);
        var found = Array.BinarySearch(sources, place);
        return Math.Min(found < 0 ? ~found : found, Text.Length);
    }

    public TagLook LookAt(int character)
    {
        var looks = tagged.Looks;
        var i = looks.Count - 1;
        while (i > 0 && looks[i].Start > character)
            i--;
        return looks[i].Look;
    }

    /// <summary>Returns the largest font size in a line; for an empty line, the size that its text would have.</summary>
    public float LargestSize(TextStyle style, int start, int end)
    {
        var largest = LookAt(start).SizeIn(style);
        foreach (var (from, look) in tagged.Looks)
        {
            if (from > start && from < end)
                largest = Math.Max(largest, look.SizeIn(style));
        }

        return largest;
    }

    public float Width(int start, int end) => Pens[end] - Pens[start];

    /// <summary>Returns the end of a line without its trailing spaces.</summary>
    public int TrimEnd(int start, int end)
    {
        while (end > start && Text[end - 1] is ' ' or '\u3000')
            end--;
        return end;
    }
}
