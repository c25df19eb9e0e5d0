using SDL;
using Tovlin.Engine.Input;

namespace Tovlin.Engine.Windowing;

/// <summary>From the keyboard to the keys that the game knows, editing shortcuts included.</summary>
internal static class KeyMap
{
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
        [SDL_Keycode.SDLK_TAB] = Key.Tab,
        [SDL_Keycode.SDLK_SPACE] = Key.Space,
        [SDL_Keycode.SDLK_LSHIFT] = Key.LeftShift,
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
    };

    public static Key Find(SDL_KeyboardEvent e)
    {
        const SDL_Keymod Command = SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI;
        if ((e.mod & Command) != 0)
            return Shortcuts.GetValueOrDefault(e.key);
        if (e.key is >= SDL_Keycode.SDLK_0 and <= SDL_Keycode.SDLK_9)
            return Key.Digit0 + (int)(e.key - SDL_Keycode.SDLK_0);
        return Keys.GetValueOrDefault(e.key);
    }
}
