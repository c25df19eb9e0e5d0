namespace Tovlin.Engine.Input;

/// <summary>The system's clipboard. The window provides the real one.</summary>
public interface IClipboard
{
    /// <summary>The text in the clipboard; empty if there is none.</summary>
    string Text { get; set; }
}

/// <summary>A clipboard for a world without a window. Other programs don't see it.</summary>
public sealed class MemoryClipboard : IClipboard
{
    public string Text { get; set; } = "";
}
