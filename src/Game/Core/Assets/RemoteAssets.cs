/*
 * Ties a reference to an asset to the handle of its load. Both base classes expose the two through
 * GetReference and GetHandle, and StartLoad fills the handle. They differ in when the kind is
 * chosen: RemoteAssetReff loads untyped and takes it with each GetAsync call, while the generic
 * class fixes it for the load and the result alike. The sealed classes only settle that kind.
 */
using Tovlin.Engine.Audio;
using Tovlin.Engine.Storage;

namespace Tovlin.Core.Assets;

/// <summary>An asset of any kind.</summary>
public class RemoteAssetReff : RemoteAssetBase
{
    public AssetReference? Reference;

    private AssetHandle? _handle;

    public override AssetReference? GetReference() => Reference;

    public override AssetHandle? GetHandle() => _handle;

    /// <summary>
    /// GetHandle returns null until this has run.
    /// </summary>
    public override void StartLoad() => _handle = LoadUntyped();

    public Task GetAsync<T>(Action<T?>? onComplete)
        where T : class => GetAsync_Internal(onComplete);
}

/// <summary>The asset for one member of an enumeration.</summary>
public sealed class EnumeratedReference : RemoteAssetReff
{
    public string Name = "";
}

/// <summary>An asset of a known kind.</summary>
public class InspectableRemoteAssetGeneric<T> : RemoteAssetBase
    where T : class
{
    public AssetReference? Reference;

    private AssetHandle? _handle;

    public override AssetReference? GetReference() => Reference;

    public override AssetHandle? GetHandle() => _handle;

    /// <summary>
    /// Without a Reference no load begins, and the handle is null.
    /// </summary>
    public override void StartLoad() => _handle = Reference?.LoadAssetAsync<T>();

    public Task GetAsync(Action<T?>? onComplete) => GetAsync_Internal(onComplete);
}

public sealed class RemoteAsset_Sprite : InspectableRemoteAssetGeneric<Sprite>;

public sealed class RemoteAsset_SceneObject : InspectableRemoteAssetGeneric<ViewTemplate>;

public sealed class RemoteAsset_Audio : InspectableRemoteAssetGeneric<SoundClip>;

public sealed class RemoteAsset_Texture : InspectableRemoteAssetGeneric<Texture>;

/// <summary>A configuration asset, as its file has it.</summary>
public sealed class RemoteAsset_DataAsset : InspectableRemoteAssetGeneric<Newtonsoft.Json.Linq.JObject>;
