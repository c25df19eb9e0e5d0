namespace Tovlin.Engine.Storage;

/// <summary>One load of one asset. It counts until it is released; releasing it twice does nothing.</summary>
public abstract class AssetHandle : IDisposable
{
    private protected AssetHandle(string address) => Address = address;

    public string Address { get; }

    /// <summary>Not released yet.</summary>
    public bool IsValid { get; private protected set; } = true;

    /// <summary>Ended, with or without success.</summary>
    public bool IsDone { get; private protected set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; private protected set; }

    /// <summary>Why the load failed; null while it runs and when it went well.</summary>
    public Exception? Exception { get; private protected set; }

    /// <summary>The asset, or null while it loads, when it failed and after the release.</summary>
    public object? Result => Value;

    /// <summary>Ends with the load. A failed load fails it, a release before the end cancels it.</summary>
    public Task<object> Task => ObjectTask;

    private protected abstract object? Value { get; }

    private protected abstract Task<object> ObjectTask { get; }

    /// <summary>Called once when the load has ended, before flows that await it go on; in the next frame when it has ended already.</summary>
    public abstract void WhenDone(Action<AssetHandle> call);

    public void Release() => IsValid = false;

    public void Dispose() => Release();

    public override string ToString() => Address;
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

    public new T? Result { get; private set; }

    public new Task<T> Task => done.Task;

    private protected override object? Value => Result;

    private protected override Task<object> ObjectTask => Untyped();

    public void WhenDone(Action<AssetHandle<T>> call) => WhenDone((AssetHandle handle) => call((AssetHandle<T>)handle));

    public override void WhenDone(Action<AssetHandle> call)
    {
    }

    private async Task<object> Untyped() => await done.Task;
}
