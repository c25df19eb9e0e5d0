using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Inspector.Values;

/// <summary>What most widgets begin with: a text with its tooltip, width and style. Made by <c>"Text".TaviLabel()</c>.</summary>
public struct TextLabel
{
    public string? label;

    /// <summary>Below 1 is automatic.</summary>
    public int width;

    public string? toolTip;
    public TaviGuiStyle? style;

    internal TextLabel(string? label, string? toolTip = null, int width = -1, TaviGuiStyle? style = null) =>
        (this.label, this.toolTip, this.width, this.style) = (label, toolTip, width, style);

    /// <summary>Counts only while the width is automatic.</summary>
    public int FallbackWidth
    {
        set => width = GotWidth ? width : value;
    }

    /// <summary>A part of the screen's width; counts only while the width is automatic.</summary>
    public float FallbackWidthFraction
    {
        set => FallbackWidth = tavi.PartOfScreen(value);
    }

    /// <summary>Asked only when there is no tooltip.</summary>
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

    /// <summary>A label without text draws nothing and opens no row.</summary>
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
