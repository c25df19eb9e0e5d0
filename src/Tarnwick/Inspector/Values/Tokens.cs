namespace Tarnwick.Inspector.Values;

/// <summary>Set in the pass in which the user changed something. Join them with <c>|</c>: after <c>||</c> a widget isn't drawn.</summary>
public readonly record struct ChangesToken(bool IsChanged)
{
    internal static ChangesToken True => new(true);

    internal static ChangesToken False => default;

    public static implicit operator bool(ChangesToken token) => token.IsChanged;

    public static ChangesToken operator |(ChangesToken a, ChangesToken b) => new(a.IsChanged || b.IsChanged);
}

/// <summary>Says that a header is open or that something was shown, not that anything changed.</summary>
public readonly record struct StateToken(bool IsEntered)
{
    internal static StateToken True => new(true);

    internal static StateToken False => default;

    public static implicit operator bool(StateToken token) => token.IsEntered;
}

/// <summary>What writing returns, so that the row can be ended in the same expression.</summary>
public sealed class TextToken;

/// <summary>Tells whether anything has changed since it was started. Started after a change, it says no until it is fed.</summary>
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
