using System.Globalization;
using System.Text;
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Typography;

/// <summary>The changes that tags make to the look of a part of a text.</summary>
internal sealed record TagLook
{
    public static readonly TagLook Plain = new();

    public bool IsBold { get; init; }

    public bool IsItalic { get; init; }

    /// <summary>The font size, or a factor of the label's font size if <see cref="IsSizeRelative"/>.</summary>
    public float Size { get; init; } = 1;

    public bool IsSizeRelative { get; init; } = true;

    /// <summary>The colour; null takes that of the label.</summary>
    public Color? Color { get; init; }

    public float Alpha { get; init; } = 1;

    /// <summary>The factor for the distance to the next line.</summary>
    public float LineHeight { get; init; } = 1;

    /// <summary>The name or number of the picture that is shown in place of the character.</summary>
    public string? Picture { get; init; }

    public float SizeIn(TextStyle style) => IsSizeRelative ? Size * style.Size : Size;
}

/// <summary>A text with its tags removed.</summary>
/// <param name="Text">The shown characters; a picture counts as one.</param>
/// <param name="Sources">For each shown character and for the end, its index in the text with tags; null if there were no tags.</param>
/// <param name="Looks">The looks, each with the first character to which it applies. The first look applies from the start.</param>
internal sealed record TaggedText(string Text, int[]? Sources, IReadOnlyList<(int Start, TagLook Look)> Looks);

/// <summary>Reads the tags in a text. Unknown tags remain as text; a closing tag without an opening one is removed.</summary>
internal sealed class TagReader
{
    public const char PictureMark = '\uFFFC';

    private static readonly (int, TagLook)[] NoLooks = [(0, TagLook.Plain)];

    private readonly string source;
    private readonly StringBuilder text = new();
    private readonly List<int> sources = [];
    private readonly List<(int Start, TagLook Look)> looks = [.. NoLooks];
    private readonly Stack<Color?> colors = [];
    private readonly Stack<(float, bool)> sizes = [];
    private int bold;
    private int italic;
    private TagLook look = TagLook.Plain;

    private TagReader(string source) => this.source = source;

    public static TaggedText Read(string source) =>
        source.Contains('<') ? new TagReader(source).ReadAll() : new(source, null, NoLooks);

    public static TaggedText AsWritten(string source) => new(source, null, NoLooks);

    private TaggedText ReadAll()
    {
        for (var i = 0; i < source.Length; i++)
        {
            var end = source[i] == '<' ? source.IndexOf('>', i) : -1;
            if (end > 0 && ReadTag(source[(i + 1)..end], i))
                i = end;
            else
                Add(source[i], i);
        }

        sources.Add(source.Length);
        return new(text.ToString(), [.. sources], looks);
    }

    private void Add(char character, int place)
    {
        text.Append(character);
        sources.Add(place);
    }

    private bool ReadTag(string tag, int place)
    {
        var equals = tag.IndexOf('=');
        var name = (equals < 0 ? tag : tag[..equals]).ToLowerInvariant();
        var value = equals < 0 ? "" : tag[(equals + 1)..].Trim().Trim('"');
        switch (name)
        {
            case "br":
                Add('\n', place);
                return true;
            case "sprite" or "sprite name" when value.Length > 0:
                var around = look;
                Change(look with { Picture = value });
                Add(PictureMark, place);
                Change(around);
                return true;
            default:
                return name.StartsWith('/') ? Close(name) : Open(name, value);
        }
    }

    private bool Open(string name, string value)
    {
        switch (name)
        {
            case "b":
                bold++;
                break;
            case "i":
                italic++;
                break;
            case "size" when TryNumber(value, out var size, out var isPercent):
                sizes.Push((look.Size, look.IsSizeRelative));
                Change(look with { Size = size, IsSizeRelative = isPercent });
                break;
            case "color" when ColorNames.TryRead(value, out var color):
                PushColor(color);
                break;
            case ['#', ..] when value.Length == 0 && Color.TryParse(name, out var color):
                PushColor(color);
                break;
            case "alpha" when Color.TryParse($"#000000{value.TrimStart('#')}", out var faded):
                Change(look with { Alpha = faded.A });
                break;
            case "line-height" when TryNumber(value, out var height, out var isPercent) && isPercent:
                Change(look with { LineHeight = height });
                break;
            case "link":
                break;
            default:
                return false;
        }

        Change(look with { IsBold = bold > 0, IsItalic = italic > 0 });
        return true;
    }

    private bool Close(string name)
    {
        switch (name)
        {
            case "/b":
                bold = Math.Max(0, bold - 1);
                break;
            case "/i":
                italic = Math.Max(0, italic - 1);
                break;
            case "/size":
                if (sizes.TryPop(out var size))
                    Change(look with { Size = size.Item1, IsSizeRelative = size.Item2 });
                break;
            case "/color":
                if (colors.TryPop(out var color))
                    Change(look with { Color = color });
                break;
            case "/alpha":
                Change(look with { Alpha = 1 });
                break;
            case "/line-height":
                Change(look with { LineHeight = 1 });
                break;
            case "/link":
                break;
            default:
                return false;
        }

        Change(look with { IsBold = bold > 0, IsItalic = italic > 0 });
        return true;
    }

    private void PushColor(Color color)
    {
        colors.Push(look.Color);
        Change(look with { Color = color });
    }

    private void Change(TagLook next)
    {
        if (next == look)
            return;
        look = next;
        if (looks[^1].Start == text.Length)
            looks[^1] = (text.Length, next);
        else
            looks.Add((text.Length, next));
    }

    /// <summary>Reads a number or a percentage: "40" is 40, "80%" is 0.8.</summary>
    private static bool TryNumber(string value, out float number, out bool isPercent)
    {
        isPercent = value.EndsWith('%');
        var digits = isPercent ? value[..^1] : value;
        if (!float.TryParse(digits, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out number) || number <= 0)
            return false;
        if (isPercent)
            number /= 100;
        return true;
    }
}
