using R3;

namespace Tovlin.Analytics.Accounting;

/// <summary>Says which bucket of the report about the hero's job counts the money of the reward that is being paid.</summary>
public sealed record JobIncomeRewardScope(string Bucket, string? DetailId, bool Ignore = false);

public static class JobIncomeRewardScopeContext
{
    private static readonly IDisposable EmptyScopeHandle = Disposable.Empty;

    /// <summary>The scope that was opened last; null if none is open.</summary>
    public static JobIncomeRewardScope? Current => Open.TryPeek(out var scope) ? scope : null;

    private static Stack<JobIncomeRewardScope> Open => World.Current.Slot<OpenScopes>().Scopes;

    /// <summary>Opens a scope until the returned object is disposed. That must happen without waiting in between.</summary>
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
