using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Storage;

/// <summary>
/// One load of an asset. The asset stays loaded until all its handles are released. Releasing a handle twice does nothing.
/// </summary>
public abstract class AssetHandle : IDisposable
{
    private List<Action<AssetHandle>>? calls;

    private protected AssetHandle(string address) => Address = address;

    public string Address { get; }

    /// <summary>Whether the handle can still be used: neither the handle nor its asset has been released.</summary>
    public bool IsValid { get; private set; } = true;

    /// <summary>Whether loading has ended, with or without success.</summary>
    public bool IsDone { get; private set; }

    /// <summary>The progress from 0 to 1. It jumps to 1 when loading ends.</summary>
    public float Progress => IsDone ? 1 : 0;

    /// <summary>The reason why loading failed; null while it runs or if it succeeded.</summary>
    public Exception? Exception { get; private set; }

    /// <summary>The asset; null while it loads, if loading failed, and after the release.</summary>
    public object? Result { get; private set; }

    /// <summary>A task that ends when loading ends. It fails if loading fails, and is cancelled by a release before the end.</summary>
    public Task<object> Task => ObjectTask();

    /// <summary>Whether other code waits for the end and thus learns of a failure. Otherwise a failure is logged.</summary>
    private protected bool IsWatched { get; set; }

    /// <summary>Called on release, to tell the store.</summary>
    internal Action? Releasing { get; set; }

    /// <summary>
    /// Adds a callback for the end of loading. It runs once, before flows that await the task continue, or in the next frame if loading has
    /// already ended.
    /// </summary>
    public void WhenDone(Action<AssetHandle> call)
    {
        IsWatched = true;
        if (IsDone)
            Flow.Post(() => call(this));
        else
            (calls ??= []).Add(call);
    }

    public void Release()
    {
        if (!IsValid)
            return;
        Invalidate();
        Releasing?.Invoke();
    }

    public void Dispose() => Release();

    public override string ToString() => Address;

    internal void Invalidate()
    {
        IsValid = false;
        Result = null;
        if (!IsDone)
            EndTask(null, null);
    }

    internal void End(object? asset, Exception? failure)
    {
        if (IsDone || !IsValid)
            return;
        (IsDone, Result, Exception) = (true, asset, failure);
        foreach (var call in calls ?? [])
            RunCallback(call);
        calls = null;
        if (failure is not null && !IsWatched)
            Log.Exception(failure, $"loading {Address}");
        EndTask(asset, failure);
    }

    private protected abstract Task<object> ObjectTask();

    /// <summary>Ends the task. Without an asset or a failure it is cancelled.</summary>
    private protected abstract void EndTask(object? asset, Exception? failure);

    private void RunCallback(Action<AssetHandle> call)
    {
        try
        {
            call(this);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"telling that {Address} has loaded");
        }
    }
}

/// <summary>One load of an asset of a known type.</summary>
public sealed class AssetHandle<T> : AssetHandle
    where T : class
{
    private readonly TaskCompletionSource<T> done = new();

    internal AssetHandle(string address)
        : base(address)
    {
    }

    public new T? Result => (T?)base.Result;

    public new Task<T> Task
    {
        get
        {
            IsWatched = true;
            return done.Task;
        }
    }

    public void WhenDone(Action<AssetHandle<T>> call) => WhenDone((AssetHandle handle) => call((AssetHandle<T>)handle));

    private protected override async Task<object> ObjectTask() => await Task;

    private protected override void EndTask(object? asset, Exception? failure)
    {
        if (asset is not null)
            done.TrySetResult((T)asset);
        else if (failure is null)
            done.TrySetCanceled();
        else if (done.TrySetException(failure))
            _ = done.Task.Exception;
    }
}
