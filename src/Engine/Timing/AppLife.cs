using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Timing;

/// <summary>
/// Whether somebody is there, and when the program ends. Without focus no frames run, so the game counts that time as absence.
/// Focus lost always comes before quit.
/// </summary>
public sealed class AppLife
{
    public bool HasFocus { get; private set; } = true;

    public bool IsQuitting { get; private set; }

    /// <summary>The game asked to be closed; the window does it after this frame.</summary>
    public bool IsQuitRequested { get; private set; }

    /// <summary>The game says so when it could not put its last save together.</summary>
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

    /// <summary>One handler that fails must not keep the others from saving.</summary>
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
