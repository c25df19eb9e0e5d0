using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Timing;

/// <summary>
/// Tells whether the game has the player's focus and when the program ends. Without focus no frames run, and the game counts the time as
/// absence. Losing focus is always reported before quitting.
/// </summary>
public sealed class AppLife
{
    public bool HasFocus { get; private set; } = true;

    public bool IsQuitting { get; private set; }

    /// <summary>Whether the game has asked to be closed. The window closes it after this frame.</summary>
    public bool IsQuitRequested { get; private set; }

    /// <summary>Whether the game could not put its last save together. The game sets this.</summary>
    public bool HasSaveFailed { get; set; }

    public event Action<bool>? FocusChanged;

    public event Action? Quitting;

    public void RequestQuit() => IsQuitRequested = true;

    public void SetFocus(bool hasFocus)
    {
        if (HasFocus == hasFocus)
            return;
        HasFocus = hasFocus;
        foreach (var handler in Delegate.EnumerateInvocationList(FocusChanged))
            Guard(() => handler(hasFocus), hasFocus ? "coming back" : "leaving");
    }

    public void Quit()
    {
        if (IsQuitting)
            return;
        SetFocus(false);
        IsQuitting = true;
        foreach (var handler in Delegate.EnumerateInvocationList(Quitting))
            Guard(handler, "quitting");
    }

    /// <summary>Runs a handler and logs its errors, so that a failing one doesn't keep the others from saving.</summary>
    private static void Guard(Action handler, string doing)
    {
        try
        {
            handler();
        }
        catch (Exception e)
        {
            Log.Exception(e, doing);
        }
    }
}
