using Tovlin.Engine.Placing;

namespace Tovlin.Engine.Input;

/// <summary>A key that was pressed, or that repeats while it is held, with its modifier keys.</summary>
/// <param name="Key">The key.</param>
/// <param name="Shift">Whether Shift is held, which extends a selection.</param>
/// <param name="Control">Whether the key that moves by words is held; see <see cref="Input.Key.Control"/>.</param>
public readonly record struct KeyPress(Key Key, bool Shift = false, bool Control = false);

/// <summary>Receives typed text and editing keys. Only one object does so at a time: <see cref="PointerInput.TextTarget"/>.</summary>
public interface ITextTarget
{
    /// <summary>The position of the caret in canvas units. The system shows its suggestions there.</summary>
    Rect CaretBounds { get; }

    void OnText(string text);

    void OnKey(KeyPress press);

    /// <summary>Called when this object doesn't receive text from now on.</summary>
    void OnTextTargetLost();
}
