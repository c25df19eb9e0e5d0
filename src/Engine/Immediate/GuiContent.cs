using Tovlin.Engine.Drawing;

namespace Tovlin.Engine.Immediate;

/// <summary>What a label or button shows. A picture stands left of the text.</summary>
public readonly record struct GuiContent(string? Text, Texture? Image = null, string? ToolTip = null);

/// <summary>The most room that a control may take; 0 is no limit.</summary>
/// <param name="Expands">It takes all of that width that its row can spare, so that what follows lines up.</param>
public readonly record struct GuiLimit(float MaxWidth, float MaxHeight = 0, bool Expands = false)
{
    internal float Width => MaxWidth > 0 ? MaxWidth : float.PositiveInfinity;

    internal float Height => MaxHeight > 0 ? MaxHeight : float.PositiveInfinity;
}

/// <summary>Why the hosts are being called.</summary>
public enum GuiPass
{
    /// <summary>To learn where everything stands, before an input is handed out.</summary>
    Layout,

    /// <summary>One control, or a key, has something to tell.</summary>
    Event,

    /// <summary>The last pass of a frame: what is called now will be seen.</summary>
    Repaint,
}

/// <summary>Ends a host's pass early. It is no error, and whoever catches everything lets it through.</summary>
public sealed class ExitGuiException : Exception;
