using Tovlin.Engine.Storage;

namespace Tovlin.Core.Assets;

public interface IRemoteAssetService
{
    /// <summary>A load of its own at each call; the caller disposes it.</summary>
    /// <param name="onComplete">Called when the load has ended, well or not.</param>
    LoadHandleDisposable<T> LoadAsync<T>(string address, Action<AssetHandle<T>>? onComplete = null)
        where T : class;

    /// <summary>Gives back one load of an asset. What was never loaded is passed over.</summary>
    void Release<T>(T? asset)
        where T : class;

    void Release(AssetHandle? handle);

    void Release<T>(LoadHandleDisposable<T>? load)
        where T : class;

    /// <summary>Begins to fetch all that is not here yet.</summary>
    void SynchronizationWithRemote();

    RemoteAssetDownloadLabelData GetCurrentDownloading();
}

/// <summary>Assets by address. They ship with the game, but take their time like any others.</summary>
public sealed class RemoteAssetService : IRemoteAssetService, IService
{
    /// <summary>None until <see cref="Setup"/>.</summary>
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
