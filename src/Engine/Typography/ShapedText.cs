using SkiaSharp;
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Typography;

/// <summary>Neighbouring characters with one font, size and look; or one picture, which has no font.</summary>
internal readonly record struct ShapedRun(int Start, int End, int FirstGlyph, int EndGlyph, FontFace? Face, float Size, TagLook Look)
{
    /// <summary>Width of the stroke that stands in for a weight the font lacks.</summary>
    public float Thickness { get; init; }

    /// <summary>Null for glyphs.</summary>
    public Sprite? Picture { get; init; }
}

/// <summary>A text as glyphs on one endless line. Breaking it into lines needs no new shaping.</summary>
internal sealed class ShapedText(TaggedText tagged)
{
    public string Text { get; } = tagged.Text;

    /// <summary>Where the pen stands before each character, and at the end.</summary>
    public float[] Pens { get; } = new float[tagged.Text.Length + 1];

    /// <summary>Whether a caret may stand before a character: not inside a syllable, an emoji or a letter with its accent.</summary>
    public bool[] Stops { get; } = new bool[tagged.Text.Length + 1];

    public List<ShapedRun> Runs { get; } = [];

    public List<ushort> Glyphs { get; } = [];

    public List<SKPoint> Places { get; } = [];

    /// <summary>The first character that each glyph stands for.</summary>
    public List<int> Characters { get; } = [];

    /// <summary>Place in the text with tags.</summary>
    public int ToSource(int character) => tagged.Sources is { } sources ? sources[character] : character;

    /// <summary>The character that is shown for a place in the text with tags; the next one for a place inside a tag.</summary>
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

    /// <summary>The largest font size in a line; in an empty one the size that it would have.</summary>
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

    /// <summary>The end without the spaces before it.</summary>
    public int TrimEnd(int start, int end)
    {
        while (end > start && Text[end - 1] is ' ' or '\u3000')
            end--;
        return end;
    }
}
