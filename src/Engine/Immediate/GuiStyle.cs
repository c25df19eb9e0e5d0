using System.Numerics;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Typography;

namespace Tovlin.Engine.Immediate;

public enum GuiFontStyle
{
    Normal,
    Bold,
    Italic,
    BoldAndItalic,
}

/// <summary>The colours of a control in one state. A background picture is stretched over the body.</summary>
public readonly record struct GuiLook(Color Text, Color Body = default, Texture? Background = null);

/// <summary>How a control of the <see cref="Gui"/> looks. It may be changed at any time; <c>with</c> makes a copy of its own.</summary>
public sealed record GuiStyle
{
    public const int DefaultFontSize = 12;

    /// <summary>0 is the default size.</summary>
    public int FontSize { get; set; }

    public GuiFontStyle FontStyle { get; set; }

    public GuiLook Normal { get; set; } = new(Color.White);

    /// <summary>Under the pointer; null looks as usual.</summary>
    public GuiLook? Hover { get; set; }

    /// <summary>While it is pressed or written in; null looks as under the pointer.</summary>
    public GuiLook? Active { get; set; }

    public bool WordWrap { get; set; }

    /// <summary>Text that doesn't fit ends in three dots instead of running over.</summary>
    public bool Clips { get; set; }

    public bool ReadsTags { get; set; }

    public TextAlign Alignment { get; set; } = TextAlign.Left;

    public Insets Padding { get; set; }

    /// <summary>Between two neighbours the larger of their margins counts.</summary>
    public Insets Margin { get; set; }

    /// <summary>How far the body is drawn beyond the control's place.</summary>
    public Insets Overflow { get; set; }

    /// <summary>Moves text and picture, as far as there is room inside the padding.</summary>
    public Vector2 ContentOffset { get; set; }

    /// <summary>0 is as high as the content.</summary>
    public float FixedHeight { get; set; }

    internal GuiFont Font => new(FontSize > 0 ? Math.Min(FontSize, 200) : DefaultFontSize, FontStyle, ReadsTags);
}
