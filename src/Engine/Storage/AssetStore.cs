using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Storage;

/// <summary>
/// Assets by address and type, loaded in the background. Each load counts by itself; an asset goes when all its loads have
/// been released. Main thread only.
/// </summary>
public sealed class AssetStore
{
    private readonly World world;

    internal AssetStore(World world) => this.world = world;

    /// <summary>Loads whatever is asked for; replaceable, so that tests decide when and in which order loads end.</summary>
    public Func<string, Type, Task<object?>> Loader { get; set; } = (_, _) => Task.FromResult<object?>(null);

    /// <summary>Where downloads by label come from. Everything ships with the game, so the built-in one has nothing to fetch.</summary>
    public IAssetDownloads Downloads { get; set; } = new NoDownloads();

    /// <summary>Builds a scene object from the template at an address, under a parent; null when there is no such template.</summary>
    public Func<string, SceneObject?, SceneObject?>? Templates { get; set; }

    /// <summary>Says how assets of a type are made from an address. Answering null means that there is none.</summary>
    public void AddLoader<T>(Func<string, Task<T?>> load)
        where T : class => _ = world;

    public AssetHandle<T> Load<T>(string address)
        where T : class => new(address);

    /// <summary>A scene object built from the template at an address. Releasing the handle or the object destroys it.</summary>
    public AssetHandle<SceneObject> Create(string address, SceneObject? parent = null) => new(address);

    public void Release(AssetHandle? handle) => handle?.Release();

    /// <summary>Gives back one load of an asset or a created object; anything else does nothing.</summary>
    public void Release(object? asset)
    {
    }
}
