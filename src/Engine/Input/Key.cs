namespace Tovlin.Engine.Input;

/// <summary>Keys that the game distinguishes. The window reports every other key as <see cref="Other"/>.</summary>
public enum Key
{
    None,

    /// <summary>Escape, or the back key of a device. Windows close when it is released.</summary>
    Escape,
    Return,
    Tab,
    Space,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    PageUp,
    PageDown,
    LeftShift,
    RightShift,

    /// <summary>The key that moves by words in a text: Control, or Option on a Mac.</summary>
    Control,
    W,
    A,
    S,
    D,
    Q,
    E,
    Digit0,
    Digit1,
    Digit2,
    Digit3,
    Digit4,
    Digit5,
    Digit6,
    Digit7,
    Digit8,
    Digit9,

    // Editing commands, whichever keys the system uses for them.
    SelectAll,
    Copy,
    Cut,
    Paste,
    Undo,
    Redo,

    Other,
}

public enum PointerButton
{
    /// <summary>Left mouse button or finger; the only one that can press objects.</summary>
    Primary,
    Secondary,
    Middle,
    Other,
}
