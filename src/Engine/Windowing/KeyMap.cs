using SDL;
using Tovlin.Engine.Input;

namespace Tovlin.Engine.Windowing;

/// <summary>Converts the system's keys to those of the game, including the shortcuts for editing.</summary>
internal static class KeyMap
{
    private const SDL_Keymod Command = SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI;

    private static readonly Dictionary<SDL_Keycode, Key> Keys = new()
    {
        [SDL_Keycode.SDLK_ESCAPE] = Key.Escape,
        [SDL_Keycode.SDLK_AC_BACK] = Key.Escape,
        [SDL_Keycode.SDLK_RETURN] = Key.Return,
        [SDL_Keycode.SDLK_KP_ENTER] = Key.Return,
        [SDL_Keycode.SDLK_BACKSPACE] = Key.Backspace,
        [SDL_Keycode.SDLK_DELETE] = Key.Delete,
        [SDL_Keycode.SDLK_LEFT] = Key.Left,
        [SDL_Keycode.SDLK_RIGHT] = Key.Right,
        [SDL_Keycode.SDLK_UP] = Key.Up,
        [SDL_Keycode.SDLK_DOWN] = Key.Down,
        [SDL_Keycode.SDLK_HOME] = Key.Home,
        [SDL_Keycode.SDLK_END] = Key.End,
        [SDL_Keycode.SDLK_PAGEUP] = Key.PageUp,
        [SDL_Keycode.SDLK_PAGEDOWN] = Key.PageDown,
        [SDL_Keycode.SDLK_TAB] = Key.Tab,
        [SDL_Keycode.SDLK_SPACE] = Key.Space,
        [SDL_Keycode.SDLK_LSHIFT] = Key.LeftShift,
        [SDL_Keycode.SDLK_RSHIFT] = Key.RightShift,
        [SDL_Keycode.SDLK_LCTRL] = Key.Control,
        [SDL_Keycode.SDLK_RCTRL] = Key.Control,
    };

    private static readonly Dictionary<SDL_Keycode, Key> Letters = new()
    {
        [SDL_Keycode.SDLK_W] = Key.W,
        [SDL_Keycode.SDLK_A] = Key.A,
        [SDL_Keycode.SDLK_S] = Key.S,
        [SDL_Keycode.SDLK_D] = Key.D,
        [SDL_Keycode.SDLK_Q] = Key.Q,
        [SDL_Keycode.SDLK_E] = Key.E,
    };

    private static readonly Dictionary<SDL_Keycode, Key> Shortcuts = new()
    {
        [SDL_Keycode.SDLK_A] = Key.SelectAll,
        [SDL_Keycode.SDLK_C] = Key.Copy,
        [SDL_Keycode.SDLK_X] = Key.Cut,
        [SDL_Keycode.SDLK_V] = Key.Paste,
        [SDL_Keycode.SDLK_Z] = Key.Undo,
        [SDL_Keycode.SDLK_Y] = Key.Redo,
    };

    /// <summary>Returns the meaning of a key together with the modifier keys that are held.</summary>
    public static Key Find(SDL_Keycode key, SDL_Keymod held)
    {
        if (Keys.TryGetValue(key, out var known))
            return known;
        if ((held & Command) == 0)
            return FindWithoutModifiers(key);
        var shortcut = Shortcuts.GetValueOrDefault(key, Key.Other);
        return shortcut == Key.Undo && (held & SDL_Keymod.SDL_KMOD_SHIFT) != 0 ? Key.Redo : shortcut;
    }

    /// <summary>
    /// Returns every meaning that a released key may have had when it was pressed. The modifier keys may have changed since then, and no
    /// key of the game may stay held forever.
    /// </summary>
    public static IEnumerable<Key> FindReleased(SDL_Keycode key) =>
        [Find(key, SDL_Keymod.SDL_KMOD_NONE), Find(key, Command), Find(key, Command | SDL_Keymod.SDL_KMOD_SHIFT)];

    private static Key FindWithoutModifiers(SDL_Keycode key) => key is >= SDL_Keycode.SDLK_0 and <= SDL_Keycode.SDLK_9
        ? Key.Digit0 + (int)(key - SDL_Keycode.SDLK_0)
        : Letters.GetValueOrDefault(key, Key.Other);
}
