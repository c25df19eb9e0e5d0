namespace Tovlin.Core.Views;

/// <summary>Holds back windows that can wait.</summary>
public interface IToken
{
    bool IsDone { get; }
}

public interface IDisposableToken : IToken, IDisposable
{
    bool IsDisposed { get; }
}

/// <summary>Made by whoever doesn't want to be disturbed for a while, and given to the view service.</summary>
/// <param name="needDelay">Holds windows back from the start.</param>
/// <param name="reason">Why, for developers.</param>
public sealed partial class DelayToken(bool needDelay, string reason) : IDisposableToken
{
    private bool _isManaged = true;
    private bool _needDelay = needDelay;

    /// <summary>Called after each change, so that what waits gets its chance.</summary>
    public Action? onChange;

    public string Reason => reason;

    public bool IsNotDone
    {
        get => _needDelay;
        set
        {
            _needDelay = value;
            onChange?.Invoke();
        }
    }

    public bool IsManaged
    {
        get => _isManaged;
        set
        {
            _isManaged = value;
            onChange?.Invoke();
        }
    }

    public bool IsDone => !_needDelay;

    public bool IsDisposed => !_isManaged;

    public void Dispose()
    {
        IsNotDone = false;
        IsManaged = false;
    }
}

public static class DelaTokenExtensions
{
    public static void RemoveDisposed(this List<IDisposableToken> tokens) => tokens.RemoveAll(IsGone);

    /// <summary>Whether nothing holds windows back any more. What was disposed goes as far as the search gets, newest first.</summary>
    public static bool AreDoneAndRemoveDisposed(this List<IDisposableToken> tokens)
    {
        for (var i = tokens.Count - 1; i >= 0; i--)
        {
            if (IsGone(tokens[i]))
                tokens.RemoveAt(i);
            else if (!tokens[i].IsDone)
                return false;
        }

        return true;
    }

    private static bool IsGone(IDisposableToken? token) => token is null or { IsDisposed: true };
}
