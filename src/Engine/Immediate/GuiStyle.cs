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

/// <summary>How a control of the <see cref="Gui"/> looks. A style can be changed at any time; <c>with</c> makes a separate copy.</summary>
public sealed record GuiStyle
{
    public const int DefaultFontSize = 12;

    /// <summary>Size of the font; 0 for the default size.</summary>
    public int FontSize { get; set; }

    public GuiFontStyle FontStyle { get; set; }

    public GuiLook Normal { get; set; } = new(Color.White);

    /// <summary>The look under the pointer; null for the normal one.</summary>
    public GuiLook? Hover { get; set; }

    /// <summary>The look while pressed; null for the look under the pointer.</summary>
    public GuiLook? Active { get; set; }

    public bool WordWrap { get; set; }

    /// <summary>Whether text that doesn't fit ends in three dots instead of running over.</summary>
    public bool Clips { get; set; }

    public bool ReadsTags { get; set; }

    public TextAlign Alignment { get; set; } = TextAlign.Left;

    public Insets Padding { get; set; }

    /// <summary>Space around the control. Between two neighbours only the larger of their margins counts.</summary>
    public Insets Margin { get; set; }

    /// <summary>How far the body is drawn beyond the control's rectangle.</summary>
    public Insets Overflow { get; set; }

    /// <summary>Moves the text, as far as there is room inside the padding.</summary>
    public Vector2 ContentOffset { get; set; }

    /// <summary>Height of the control; 0 for the height of its content.</summary>
    public float FixedHeight { get; set; }

    internal GuiFont Font => new(FontSize > 0 ? Math.Min(FontSize, 200) : DefaultFontSize, FontStyle, ReadsTags);
}
