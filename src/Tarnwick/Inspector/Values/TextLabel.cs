using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Inspector.Values;

/// <summary>A text with tooltip, width and style, from which most widgets are made: <c>"Text".TaviLabel()</c>.</summary>
public struct TextLabel
{
    public string? label;

    /// <summary>The width; below 1, it is chosen automatically.</summary>
    public int width;

    public string? toolTip;
    public TaviGuiStyle? style;

    internal TextLabel(string? label, string? toolTip = null, int width = -1, TaviGuiStyle? style = null) =>
        (this.label, this.toolTip, this.width, this.style) = (label, toolTip, width, style);

    /// <summary>The width to use if none is set.</summary>
    public int FallbackWidth
    {
        set => width = GotWidth ? width : value;
    }

    /// <summary>The width to use if none is set, as a share of the screen's width.</summary>
    public float FallbackWidthFraction
    {
        set => FallbackWidth = tavi.PartOfScreen(value);
    }

    /// <summary>Provides the tooltip if there is none yet.</summary>
    public Func<string?> FallbackHint
    {
        set => toolTip = GotToolTip ? toolTip : value();
    }

    internal readonly bool IsInitialized => !string.IsNullOrEmpty(label);

    internal readonly bool GotToolTip => !string.IsNullOrEmpty(toolTip);

    internal readonly bool GotWidth => width > 0;

    internal readonly bool GotStyle => style is not null;

    internal readonly string? TooltipOrLabel => GotToolTip ? toolTip : label;

    public TextLabel ApproxWidth()
    {
        FallbackWidth = tavi.Utils.GuiMaxWidthFrom(label);
        return this;
    }

    public readonly bool TryGetLabel([NotNullWhen(true)] out string? text)
    {
        text = label;
        return IsInitialized;
    }

    /// <summary>Draws the label. Without text, nothing is drawn, and no row is started.</summary>
    public readonly TextToken TryWrite()
    {
        if (!IsInitialized)
            return tavi.TEXT_TOK;
        var limit = GotWidth ? new GuiLimit(width, Expands: true) : GotToolTip && GotStyle ? default : tavi.Utils.GuiMaxWidthOption;
        tavi.InRow.Label(tavi.TextAndTip(this), style?.Current, limit);
        return tavi.TEXT_TOK;
    }

    public override readonly string? ToString() => label;
}
