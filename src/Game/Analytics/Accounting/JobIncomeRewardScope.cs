using R3;

namespace Tovlin.Analytics.Accounting;

/// <summary>The heading under which everything is booked that a reward pays while it is applied.</summary>
public sealed record JobIncomeRewardScope(string Bucket, string? DetailId, bool Ignore = false);

public static class JobIncomeRewardScopeContext
{
    private static readonly IDisposable EmptyScopeHandle = Disposable.Empty;

    /// <summary>The innermost scope, while one is open.</summary>
    public static JobIncomeRewardScope? Current => Open.TryPeek(out var scope) ? scope : null;

    private static Stack<JobIncomeRewardScope> Open => World.Current.Slot<OpenScopes>().Scopes;

    /// <summary>Opens the scope until the result is disposed, which must happen in the same step.</summary>
    public static IDisposable Push(JobIncomeRewardScope? scope)
    {
        if (scope is null)
            return EmptyScopeHandle;
        Open.Push(scope);
        return new ScopeHandle(Open);
    }

    private sealed class OpenScopes
    {
        public Stack<JobIncomeRewardScope> Scopes { get; } = [];
    }

    private sealed class ScopeHandle(Stack<JobIncomeRewardScope> stack) : IDisposable
    {
        private bool _isDisposed;

        public void Dispose() => _isDisposed = _isDisposed || stack.TryPop(out _);
    }
}
