using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Immediate;

/// <summary>What a label or button shows. A picture stands left of the text.</summary>
public readonly record struct GuiContent(string? Text, Texture? Image = null, string? ToolTip = null);

/// <summary>The most room that a control may take; 0 is no limit.</summary>
/// <param name="Expands">Whether the control takes all the width that its row can spare, so that the controls after it line up.</param>
public readonly record struct GuiLimit(float MaxWidth, float MaxHeight = 0, bool Expands = false)
{
    internal float Width => MaxWidth > 0 ? MaxWidth : float.PositiveInfinity;

    internal float Height => MaxHeight > 0 ? MaxHeight : float.PositiveInfinity;
}

/// <summary>Why the hosts are being called.</summary>
public enum GuiPass
{
    /// <summary>To find the positions of all controls before an input is handled.</summary>
    Layout,

    /// <summary>To pass a control's new value, or a key, to the hosts.</summary>
    Event,

    /// <summary>To build the controls that are drawn. This is the last pass of a frame.</summary>
    Repaint,
}

/// <summary>Ends a host's pass early. It isn't an error, so code that catches all exceptions must let it through.</summary>
public sealed class ExitGuiException : Exception;
