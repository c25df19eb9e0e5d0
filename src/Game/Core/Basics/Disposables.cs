namespace Tovlin.Core.Basics;

/// <summary>Runs an action each time it is disposed.</summary>
public sealed class DisposableAction(Action? action) : IDisposable
{
    private readonly Action? _action = action;

    public void Dispose() => _action?.Invoke();
}

/// <summary>Does nothing when it is disposed. For callers that expect something to dispose.</summary>
public sealed class EmptyDisposable : IDisposable
{
    public void Dispose()
    {
    }
}
