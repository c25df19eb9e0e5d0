using Tovlin.Engine.Storage;

namespace Tovlin.Core.Assets;

/// <summary>Assets by address. They ship with the game, but take their time like any others.</summary>
public sealed class RemoteAssetService
{
    public AssetHandle<T> Load<T>(string address)
        where T : class => World.Current.Assets.Load<T>(address);

    /// <param name="address">Where the asset lies.</param>
    /// <param name="onDone">Called when the load has ended, well or not.</param>
    public AssetHandle<T> LoadAsync<T>(string address, Action<AssetHandle<T>> onDone)
        where T : class
    {
        var handle = Load<T>(address);
        handle.WhenDone(onDone);
        return handle;
    }

    public void Release(AssetHandle? handle) => World.Current.Assets.Release(handle);
}
