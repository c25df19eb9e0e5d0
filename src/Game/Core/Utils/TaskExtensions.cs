using System.Threading;

namespace Tovlin.Core.Utils;

/// <summary>Helps asynchronous methods that can be cancelled, or that begin again before they have ended.</summary>
public static class TaskExtensions
{
    /// <summary>Waits for the end of the task, successful or not. Throws as soon as the token is cancelled.</summary>
    public static async Task WaitOrCancel(this Task task, CancellationToken token)
    {
        token.ThrowIfCancellationRequested();
        await Task.WhenAny(task).WaitAsync(token);
        token.ThrowIfCancellationRequested();
    }

    public static async Task<T> WaitOrCancel<T>(this Task<T> task, CancellationToken token)
    {
        await WaitOrCancel((Task)task, token);
        return await task;
    }

    /// <summary>Completes when the token is cancelled.</summary>
    public static Task<bool> WhenCanceled(this CancellationToken token)
    {
        var cancelled = new TaskCompletionSource<bool>();
        token.Register(() => cancelled.SetResult(true));
        return cancelled.Task;
    }

    /// <summary>Cancels the old token and returns a new one.</summary>
    public static CancellationToken RefreshToken(ref CancellationTokenSource? source)
    {
        source?.Cancel();
        source?.Dispose();
        source = new();
        return source.Token;
    }
}
