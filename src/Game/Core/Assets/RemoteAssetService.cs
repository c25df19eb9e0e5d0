using Tovlin.Engine.Storage;

namespace Tovlin.Core.Assets;

public interface IRemoteAssetService
{
    /// <summary>Begins a new load at each call. The caller disposes it.</summary>
    /// <param name="onComplete">Called when the load has ended, successfully or not.</param>
    LoadHandleDisposable<T> LoadAsync<T>(string address, Action<AssetHandle<T>>? onComplete = null)
        where T : class;

    /// <summary>Releases one load of an asset. An asset that was never loaded is ignored.</summary>
    void Release<T>(T? asset)
        where T : class;

    void Release(AssetHandle? handle);

    void Release<T>(LoadHandleDisposable<T>? load)
        where T : class;

    /// <summary>Begins to download everything that isn't on the device yet.</summary>
    void SynchronizationWithRemote();

    RemoteAssetDownloadLabelData GetCurrentDownloading();
}

/// <summary>Loads assets by address. They ship with the game, but loading them takes time like any others.</summary>
public sealed class RemoteAssetService : IRemoteAssetService, IService
{
    /// <summary>Null until <see cref="Setup"/> or <see cref="SynchronizationWithRemote"/>.</summary>
    public RemoteAssetDownloader? RemoteDownloader { get; private set; }

    public void Setup() => RemoteDownloader = new();

    public AssetHandle<T> Load<T>(string address)
        where T : class => World.Current.Assets.Load<T>(address);

    public LoadHandleDisposable<T> LoadAsync<T>(string address, Action<AssetHandle<T>>? onComplete = null)
        where T : class
    {
        var handle = Load<T>(address);
        if (onComplete is not null)
            handle.WhenDone(onComplete);
        return new(handle);
    }

    public void Release<T>(T? asset)
        where T : class => World.Current.Assets.Release(asset);

    public void Release(AssetHandle? handle) => World.Current.Assets.Release(handle);

    public void Release<T>(LoadHandleDisposable<T>? load)
        where T : class => load?.Dispose();

    public void SynchronizationWithRemote() => (RemoteDownloader ??= new()).Synchronization();

    public RemoteAssetDownloadLabelData GetCurrentDownloading() => RemoteDownloader?.GetCurrentDownloading() ?? default;
}
