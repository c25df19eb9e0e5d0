/*
 * Turns the colour text of a tag into a colour by looking it up in a fixed table first and passing
 * only what is not found there to the general parser, so a table entry wins over the parser.
 */
using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Typography;

/// <summary>The colours that tags can name.</summary>
internal static class ColorNames
{
    /// <summary>
    /// Case is ignored, so "Red" finds "red". A key entered twice would silently keep the later
    /// colour. "green" is the half-bright #008000, while full green is "lime"; "grey" and "gray"
    /// are separate entries that must be changed together.
    /// </summary>
    private static readonly Dictionary<string, Color> Named = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White,
        ["black"] = Color.Black,
        ["red"] = Color.Parse("#FF0000"),
        ["green"] = Color.Parse("#008000"),
        ["lime"] = Color.Parse("#00FF00"),
        ["blue"] = Color.Parse("#0000FF"),
        ["yellow"] = Color.Parse("#FFFF00"),
        ["orange"] = Color.Parse("#FFA500"),
        ["purple"] = Color.Parse("#800080"),
        ["cyan"] = Color.Parse("#00FFFF"),
        ["magenta"] = Color.Parse("#FF00FF"),
        ["grey"] = Color.Parse("#808080"),
        ["gray"] = Color.Parse("#808080"),
    };

    /// <summary>Reads a colour name, "#RRGGBB" or "#RRGGBBAA".</summary>
    public static bool TryRead(string text, out Color color) => Named.TryGetValue(text, out color) || Color.TryParse(text, out color);
}
