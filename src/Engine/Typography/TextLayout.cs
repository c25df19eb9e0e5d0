using System.Numerics;

namespace Tovlin.Engine.Typography;

/// <summary>One line: the characters from <paramref name="Start"/> to before <paramref name="End"/>, and its box.</summary>
public readonly record struct TextLine(int Start, int End, float X, float Top, float Width, float Height, float Baseline);

/// <summary>A text broken into lines and placed in a rectangle. (0, 0) is the upper left corner, y goes down.</summary>
public sealed class TextLayout
{
    public IReadOnlyList<TextLine> Lines { get; } = [];

    public Vector2 Size { get; }

    /// <summary>The upper end of the caret before a character of the text.</summary>
    public Vector2 CaretAt(int index) => default;

    public int IndexAt(Vector2 point) => 0;
}
