namespace Tovlin.Engine.Input;

/// <summary>The machine's clipboard. The window puts the real one in place.</summary>
public interface IClipboard
{
    /// <summary>Empty when there is no text in it.</summary>
    string Text { get; set; }
}

/// <summary>A clipboard that ends with the game.</summary>
public sealed class MemoryClipboard : IClipboard
{
    public string Text { get; set; } = "";
}
