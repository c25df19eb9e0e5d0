using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Typography;

/// <summary>Where a text stands in its rectangle.</summary>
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

/// <summary>What happens to text that is larger than its rectangle.</summary>
public enum TextOverflow
{
    /// <summary>It is drawn beyond the rectangle.</summary>
    Overflow,

    /// <summary>It is cut off at the edge.</summary>
    Clip,

    /// <summary>What doesn't fit is left out, and three dots say so.</summary>
    Ellipsis,
}

/// <summary>How a text looks: what the theme holds by name and a label shows.</summary>
public sealed record TextStyle
{
    public static readonly TextStyle Default = new();

    /// <summary>Canvas units; capitals are 73% of it.</summary>
    public float Size { get; init; } = 30;

    /// <summary>400 is regular, 700 bold, 900 black.</summary>
    public int Weight { get; init; } = 600;

    public Color Color { get; init; } = Color.White;

    /// <summary>From one line to the next, as a multiple of the font size.</summary>
    public float LineHeight { get; init; } = 1.25f;

    /// <summary>More space between lines, in canvas units.</summary>
    public float LineSpacing { get; init; }

    public Color OutlineColor { get; init; } = Color.Black;

    /// <summary>How far the outline reaches beyond the letters, in canvas units; 0 for none.</summary>
    public float OutlineWidth { get; init; }

    /// <summary>All digits are equally wide, so that a running counter doesn't tremble.</summary>
    public bool TabularNumbers { get; init; }
}
