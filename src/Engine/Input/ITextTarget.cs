using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Input;

/// <summary>What typed text and editing keys go to, one at a time: <see cref="PointerInput.TextTarget"/>.</summary>
public interface ITextTarget
{
    /// <summary>Where the text is being written, in canvas units; the system shows its suggestions there.</summary>
    Rect CaretBounds { get; }

    void OnText(string text);

    /// <summary>A key went down, or repeats while it is held.</summary>
    void OnKey(Key key);

    /// <summary>Something else gets the text from now on.</summary>
    void OnTextTargetLost();
}
