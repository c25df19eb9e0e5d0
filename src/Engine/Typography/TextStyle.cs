using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Typography;

/// <summary>The position of a text in its rectangle.</summary>
public enum TextAlign
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

/// <summary>What happens to the part of a text that doesn't fit into its rectangle.</summary>
public enum TextOverflow
{
    /// <summary>The text continues beyond the rectangle.</summary>
    Overflow,

    /// <summary>The text is cut off at the edge.</summary>
    Clip,

    /// <summary>The text that doesn't fit is replaced by three dots.</summary>
    Ellipsis,
}

/// <summary>The look of a text. The theme defines styles by name.</summary>
public sealed record TextStyle
{
    public static readonly TextStyle Default = new();

    /// <summary>The font size in canvas units. Capitals are 73% as high.</summary>
    public float Size { get; init; } = 30;

    /// <summary>The weight of the font: 400 is regular, 700 bold, 900 black.</summary>
    public int Weight { get; init; } = 600;

    public Color Color { get; init; } = Color.White;

    /// <summary>The distance from one line to the next, as a factor of the font size.</summary>
    public float LineHeight { get; init; } = 1.25f;

    /// <summary>Additional space between lines, in canvas units.</summary>
    public float LineSpacing { get; init; }

    public Color OutlineColor { get; init; } = Color.Black;

    /// <summary>How far the outline extends beyond the letters, in canvas units; 0 for none.</summary>
    public float OutlineWidth { get; init; }

    /// <summary>Whether all digits are equally wide, so that a changing number doesn't jitter.</summary>
    public bool TabularNumbers { get; init; }
}
