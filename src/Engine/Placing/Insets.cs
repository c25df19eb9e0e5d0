/*
 * Holds the free room on four sides as a value and reads it from text; Parse relies on TryParse
 * and turns its false into an exception.
 */
using System.Globalization;

namespace Tovlin.Engine.Placing;

/// <summary>Room to leave free on each side of a rectangle.</summary>
public readonly record struct Insets(float Left, float Top, float Right, float Bottom)
{
    public Insets(float all)
        : this(all, all, all, all)
    {
    }

    public Insets(float horizontal, float vertical)
        : this(horizontal, vertical, horizontal, vertical)
    {
    }

    public float Horizontal => Left + Right;

    public float Vertical => Top + Bottom;

    /// <summary>Reads "all", "horizontal vertical" or "left top right bottom".</summary>
    public static bool TryParse(string? text, out Insets insets)
    {
        insets = default;
        // Commas separate words just as spaces do, so a fraction needs a decimal point, which the
        // invariant culture below expects. Null gives no words and so fails.
        var words = (text ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        Span<float> sides = stackalloc float[4];
        if (words.Length is not (1 or 2 or 4))
            return false;
        for (var i = 0; i < words.Length; i++)
        {
            if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out sides[i]))
                return false;
        }

        // Assigned only after every word has been read, so a failed call leaves all sides at 0.
        // "20 10" gives 20 on the left and right and 10 at the top and bottom.
        insets = words.Length switch
        {
            1 => new(sides[0]),
            2 => new(sides[0], sides[1]),
            _ => new(sides[0], sides[1], sides[2], sides[3]),
        };
        return true;
    }

    public static Insets Parse(string text) =>
        TryParse(text, out var insets) ? insets : throw new FormatException($"\"{text}\" is no room like 20, \"20 10\" or \"20 10 20 10\"");
}
