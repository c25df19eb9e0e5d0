using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Input;

/// <summary>A key that went down, or repeats while it is held, with the keys held beside it.</summary>
/// <param name="Key">The key.</param>
/// <param name="Shift">Extends a selection.</param>
/// <param name="Control">Moves by words.</param>
public readonly record struct KeyPress(Key Key, bool Shift = false, bool Control = false);

/// <summary>What typed text and editing keys go to, one at a time: <see cref="PointerInput.TextTarget"/>.</summary>
public interface ITextTarget
{
    /// <summary>Where the text is being written, in canvas units; the system shows its suggestions there.</summary>
    Rect CaretBounds { get; }

    void OnText(string text);

    void OnKey(KeyPress press);

    /// <summary>Something else gets the text from now on.</summary>
    void OnTextTargetLost();
}
