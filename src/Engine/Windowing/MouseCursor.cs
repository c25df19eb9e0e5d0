/*
 * Creates a native cursor when the requested shape differs from the last one, and owns it until
 * the next change or Dispose.
 */
using SDL;
using Tovlin.Engine.Input;
using static SDL.SDL3;

namespace Tovlin.Engine.Windowing;

/// <summary>Changes the shape of the system's mouse pointer to fit what lies below it.</summary>
internal sealed unsafe class MouseCursor : IDisposable
{
    private PointerShape shown;
    private SDL_Cursor* cursor;

    public void Show(PointerShape shape)
    {
        if (shape == shown)
            return;
        shown = shape;
        var old = cursor;
        cursor = SDL_CreateSystemCursor(shape switch
        {
            PointerShape.Hand => SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER,
            PointerShape.Beam => SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT,
            _ => SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT,
        });
        if (cursor is not null)
            SDL_SetCursor(cursor);
        // Freed only after its replacement is set, as it may still be showing. At the first change
        // it is null, which SDL ignores.
        SDL_DestroyCursor(old);
    }

    public void Dispose()
    {
        SDL_DestroyCursor(cursor);
        cursor = null;
    }
}
