namespace Tovlin.Core.Views;

/// <summary>Holds back windows that can wait, until it is done.</summary>
public interface IToken
{
    bool IsDone { get; }
}

public interface IDisposableToken : IToken, IDisposable
{
    bool IsDisposed { get; }
}

/// <summary>
/// Holds back windows that can wait. Code that must not be disturbed for a while creates it and gives it to the view service.
/// </summary>
/// <param name="needDelay">Whether it holds windows back from the start.</param>
/// <param name="reason">The reason, for developers.</param>
public sealed partial class DelayToken(bool needDelay, string reason) : IDisposableToken
{
    private bool _isManaged = true;
    private bool _needDelay = needDelay;

    /// <summary>Called after each change, so that waiting windows can be shown.</summary>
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

    /// <summary>Whether the token is still in use. False from <see cref="Dispose"/> on.</summary>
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
    public static void RemoveDisposed(this List<IDisposableToken> tokens) => tokens.RemoveAll(IsMissingOrDisposed);

    /// <summary>
    /// Whether no token holds windows back. The search begins with the newest and removes disposed tokens, until it finds one that does.
    /// </summary>
    public static bool AreDoneAndRemoveDisposed(this List<IDisposableToken> tokens)
    {
        for (var i = tokens.Count - 1; i >= 0; i--)
        {
            if (IsMissingOrDisposed(tokens[i]))
                tokens.RemoveAt(i);
            else if (!tokens[i].IsDone)
                return false;
        }

        return true;
    }

    private static bool IsMissingOrDisposed(IDisposableToken? token) => token is null or { IsDisposed: true };
}
