namespace Tarnwick.Inspector.Values;

/// <summary>
/// Tells whether the user has changed something in this pass. Combine tokens with <c>|</c>: with <c>||</c>, later widgets may not be drawn.
/// </summary>
public readonly record struct ChangesToken(bool IsChanged)
{
    internal static ChangesToken True => new(true);

    internal static ChangesToken False => default;

    public static implicit operator bool(ChangesToken token) => token.IsChanged;

    public static ChangesToken operator |(ChangesToken a, ChangesToken b) => new(a.IsChanged || b.IsChanged);
}

/// <summary>Tells whether a header is open or something was shown. It isn't about changes.</summary>
public readonly record struct StateToken(bool IsEntered)
{
    internal static StateToken True => new(true);

    internal static StateToken False => default;

    public static implicit operator bool(StateToken token) => token.IsEntered;
}

/// <summary>Returned by methods that draw text, so that the row can be ended in the same expression.</summary>
public sealed class TextToken;

/// <summary>
/// Tells whether anything has changed since this was created. If something had changed before, only <see cref="Feed"/> reports changes.
/// </summary>
public sealed class ChangesTracker
{
    private bool _wasAlreadyChanged = tavi.globChanged;

    internal ChangesTracker()
    {
    }

    public bool Changed => tavi.globChanged && !_wasAlreadyChanged;

    public static implicit operator bool(ChangesTracker tracker) => tracker.Changed;

    public static implicit operator ChangesToken(ChangesTracker tracker) => new(tracker.Changed);

    public void Feed(bool isChanged)
    {
        if (!isChanged)
            return;
        _wasAlreadyChanged = false;
        tavi.globChanged = true;
    }
}
