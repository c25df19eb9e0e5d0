using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Storage;

/// <summary>One load of one asset. It counts until it is released; releasing it twice does nothing.</summary>
public abstract class AssetHandle : IDisposable
{
    private List<Action<AssetHandle>>? calls;

    private protected AssetHandle(string address) => Address = address;

    public string Address { get; }

    /// <summary>Neither released nor taken away with its asset.</summary>
    public bool IsValid { get; private set; } = true;

    /// <summary>Ended, with or without success.</summary>
    public bool IsDone { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress => IsDone ? 1 : 0;

    /// <summary>Why the load failed; null while it runs and when it went well.</summary>
    public Exception? Exception { get; private set; }

    /// <summary>The asset, or null while it loads, when it failed and after the release.</summary>
    public object? Result { get; private set; }

    /// <summary>Ends with the load. A failed load fails it, a release before the end cancels it.</summary>
    public Task<object> Task => ObjectTask();

    /// <summary>Somebody waits for the end, and so hears of a failure.</summary>
    private protected bool IsWatched { get; set; }

    /// <summary>What gives the load back to its store.</summary>
    internal Action? Releasing { get; set; }

    /// <summary>
    /// Called once when the load has ended, before flows that await it go on; in the next frame when it has ended already.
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
            Tell(call);
        calls = null;
        if (failure is not null && !IsWatched)
            Log.Exception(failure, $"loading {Address}");
        EndTask(asset, failure);
    }

    private protected abstract Task<object> ObjectTask();

    /// <summary>Neither an asset nor a failure: cancelled.</summary>
    private protected abstract void EndTask(object? asset, Exception? failure);

    private void Tell(Action<AssetHandle> call)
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
