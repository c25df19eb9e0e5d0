namespace Tovlin.Core.Basics;

/// <summary>Runs an action each time it is disposed.</summary>
public sealed class DisposableAction(Action? action) : IDisposable
{
    private readonly Action? _action = action;

    public void Dispose() => _action?.Invoke();
}

/// <summary>For callers that want something to dispose where nothing is to be undone.</summary>
public sealed class EmptyDisposable : IDisposable
{
    public void Dispose()
    {
    }
}
