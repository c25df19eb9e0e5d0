namespace Tovlin.Engine.Typography;

/// <summary>Height of a line above and below its baseline.</summary>
internal readonly record struct LineBox(float Above, float Below)
{
    /// <summary>As a part of the font size.</summary>
    public const float CapitalHeight = 0.72727f;

    // Inter's own numbers. With them capitals stand in the middle of the line.
    private const float Ascent = 0.96875f;
    private const float Descent = 0.24148f;

    public float Height => Above + Below;

    /// <summary>The largest font size in a line decides. Extra space belongs to the line that it stands before.</summary>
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
