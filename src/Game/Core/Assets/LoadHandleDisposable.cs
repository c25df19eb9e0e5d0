using Tovlin.Engine.Storage;

namespace Tovlin.Core.Assets;

/// <summary>Owns one load: disposing it releases the asset.</summary>
public class LoadHandleDisposable(AssetHandle handle) : IDisposable
{
    public AssetHandle Handle => handle;

    public object? Result => handle.Result;

    public Task<object> Task => handle.Task;

    public bool IsDone => handle.IsDone;

    public bool IsValid => handle.IsValid;

    public string DebugName => handle.Address;

    public void Dispose() => handle.Release();
}

/// <summary>Owns the load of an asset of a known type.</summary>
public sealed class LoadHandleDisposable<T>(AssetHandle<T> handle) : LoadHandleDisposable(handle)
    where T : class
{
    public new AssetHandle<T> Handle => (AssetHandle<T>)base.Handle;

    public new T? Result => Handle.Result;

    public new Task<T> Task => Handle.Task;
}
