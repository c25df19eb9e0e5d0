using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Typography;

/// <summary>A text on the screen, with inline tags for weight, size, colour and pictures.</summary>
public sealed class Label : Graphic
{
    public string Text { get; set; } = "";

    /// <summary>The whole look at once. The properties below change single values of it.</summary>
    public TextStyle Style { get; set; } = TextStyle.Default;

    public float FontSize { get; set; } = 30;

    public int Weight { get; set; } = 600;

    public float LineHeight { get; set; } = 1.25f;

    public float LineSpacing { get; set; }

    public Color OutlineColor { get; set; } = Color.Black;

    public float OutlineWidth { get; set; }

    public bool TabularNumbers { get; set; }

    public TextAlign Align { get; set; }

    /// <summary>Breaks lines at the width of the rectangle.</summary>
    public bool Wraps { get; set; } = true;

    public TextOverflow Overflow { get; set; }

    /// <summary>Lines beyond this number are left out; 0 for no limit.</summary>
    public int MaxLines { get; set; }

    /// <summary>Makes a text that is too large for its rectangle smaller, down to <see cref="SmallestFactor"/>.</summary>
    public bool ShrinkToFit { get; set; }

    public float SmallestFactor { get; set; } = 0.85f;

    /// <summary>False shows tags as they are written, for texts that a player types.</summary>
    public bool ReadsTags { get; set; } = true;

    /// <summary>The lines as they stand in the rectangle now.</summary>
    public TextLayout Layout => new();

    /// <summary>The place of the caret before a character, seen from the pivot.</summary>
    public Rect CaretAt(int index) => new(0, 0, 0, FontSize);

    /// <summary>The character index that is nearest to a point seen from the pivot.</summary>
    public int IndexAt(Vector2 local) => 0;

    public override Vector2 Measure(float maxWidth) => new(Text.Length * FontSize * 0.6f, FontSize * LineHeight);

    protected internal override void Draw(in DrawContext context)
    {
    }
}
