namespace Tovlin.Engine.Typography;

/// <summary>The height of a line above and below its baseline.</summary>
internal readonly record struct LineBox(float Above, float Below)
{
    /// <summary>The height of capitals as a share of the font size.</summary>
    public const float CapitalHeight = 0.72727f;

    // The values of the font Inter. With them, capitals lie in the middle of the line.
    private const float Ascent = 0.96875f;
    private const float Descent = 0.24148f;

    public float Height => Above + Below;

    /// <summary>
    /// Returns the height of a line, which follows from its largest font size. Extra space between two lines belongs to the lower one.
    /// </summary>
    public static LineBox Of(ShapedText shaped, TextStyle style, List<FittedLine> lines, int index)
    {
        var line = lines[index];
        var size = shaped.LargestSize(style, line.Start, line.End);
        var space = size * (style.LineHeight - Ascent - Descent) / 2;
        var box = new LineBox(size * Ascent + space, size * Descent + space);
        if (index == 0)
            return box;
        var stretch = shaped.LookAt(line.Start - 1).LineHeight - 1;
        return box with { Above = box.Above + box.Height * stretch + style.LineSpacing };
    }
}
