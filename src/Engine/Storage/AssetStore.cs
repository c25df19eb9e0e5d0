using Tovlin.Engine.Audio;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Scenes;
using Tovlin.Engine.Timing;
using Tovlin.Engine.Views;

namespace Tovlin.Engine.Storage;

/// <summary>
/// Loads assets by address and type in the background, which takes at least one frame. An asset is dropped when all its loads have been
/// released. Main thread only.
/// </summary>
public sealed class AssetStore
{
    private readonly World world;
    private readonly Dictionary<Type, Func<string, Task<object?>>> loaders = [];
    private readonly Dictionary<(Type Type, string Address), Entry> entries = [];
    private readonly Dictionary<object, Entry> loaded = new(ReferenceEqualityComparer.Instance);

    internal AssetStore(World world)
    {
        this.world = world;
        Loader = LoadByType;
        Templates = (address, parent) => world.Views.Has(address) ? world.Views.Create(address, parent) : null;
        AddLoader(address => world.Resources.TextAsync(address));
        AddLoader(LoadSprite);
        AddLoader(address => Task.FromResult(world.Fonts.Find(address)));
        AddLoader(address => world.Figures.Load(address));
        AddLoader(LoadSound);
    }

    /// <summary>Loads an asset, or returns null if it doesn't exist. Tests replace this to decide when each load ends.</summary>
    public Func<string, Type, Task<object?>> Loader { get; set; }

    /// <summary>Builds a scene object from the template at an address, under a parent. Returns null if there is no such template.</summary>
    public Func<string, SceneObject?, SceneObject?> Templates { get; set; }

    /// <summary>
    /// Downloads content ahead of its use. By default there is nothing to download, since everything ships with the game.
    /// </summary>
    public IAssetDownloads Downloads { get; set; } = new NoDownloads();

    /// <summary>The assets that are in use at the moment.</summary>
    public IEnumerable<object> Loaded => loaded.Keys;

    /// <summary>
    /// Sets how assets of a type are loaded from an address; a result of null means that there is no such asset. Types without a loader
    /// that the engine doesn't know are read from "config/{address}.json".
    /// </summary>
    /// <param name="load">Loads an asset. Called on the main thread.</param>
    public void AddLoader<T>(Func<string, Task<T?>> load)
        where T : class =>
        loaders[typeof(T)] = async address => await load(address);

    /// <summary>
    /// Returns an asset at once, or null. It isn't counted as in use. Slow preparations are left until the asset's first use.
    /// </summary>
    public object? Find(string address, Type type) => type switch
    {
        _ when type == typeof(string) => world.Resources.Text(address),
        _ when type == typeof(byte[]) => world.Resources.Bytes(address),
        _ when type == typeof(Sprite) => world.Sprites.Find(address),
        _ when type == typeof(Texture) => world.Sprites.Find(address)?.Texture,
        _ when type == typeof(SpriteAtlas) => world.Sprites.FindAtlas(address),
        _ when type == typeof(SoundClip) => world.Audio.Find(address),
        _ when type == typeof(ViewTemplate) => world.Views.Find(address),
        _ when type == typeof(object) => FindAnyKind(address),
        _ => world.Resources.Config(address, type),
    };

    public AssetHandle<T> Load<T>(string address)
        where T : class
    {
        var handle = new AssetHandle<T>(address);
        if (!entries.TryGetValue((typeof(T), address), out var entry))
            entries[(typeof(T), address)] = entry = new(typeof(T), address, Begin(address, typeof(T)));
        entry.Handles.Add(handle);
        handle.Releasing = () => ReleaseHandle(entry, handle);
        Finish(entry, handle).Forget();
        return handle;
    }

    /// <summary>Builds a new scene object from the template at an address. Releasing the handle destroys the object.</summary>
    public AssetHandle<SceneObject> Create(string address, SceneObject? parent = null)
    {
        var handle = new AssetHandle<SceneObject>(address);
        Build(handle, parent).Forget();
        return handle;
    }

    public void Release(AssetHandle? handle) => handle?.Release();

    /// <summary>Releases one load of an asset, or a created object. Does nothing for other objects.</summary>
    public void Release(object? asset)
    {
        if (asset is AssetHandle handle)
            handle.Release();
        else if (asset is not null && loaded.TryGetValue(asset, out var entry))
        {
            entry.ReleasedByAsset++;
            FreeUnused(entry);
        }
    }

    private async Task<Sprite?> LoadSprite(string address)
    {
        var sprite = world.Sprites.Find(address);
        if (sprite is not null)
            await world.Renderer.Prepare(sprite);
        return sprite;
    }

    private async Task<SoundClip?> LoadSound(string address)
    {
        var clip = world.Audio.Find(address);
        if (clip is not null)
            await world.Audio.Prepare(clip);
        return clip;
    }

    private async Task<object?> Begin(string address, Type type) => await Loader(address, type);

    private async Task<object?> LoadByType(string address, Type type)
    {
        if (loaders.TryGetValue(type, out var load))
            return await load(address);
        return Find(address, type);
    }

    private object? FindAnyKind(string address) => world.Sprites.Has(address)
        ? world.Sprites.Find(address)
        : world.Views.Find(address) ?? world.Resources.Config(address, typeof(object)) ?? world.Audio.Find(address);

    private async Task Finish(Entry entry, AssetHandle handle)
    {
        await world.Flows.Frames(1);
        try
        {
            var asset = await entry.Loading ?? throw new FileNotFoundException($"there is no {entry.Type.Name} \"{entry.Address}\"");
            if (entry.IsInUse)
                loaded[asset] = entry;
            else
                FreeUnused(entry);
            handle.End(asset, null);
        }
        catch (Exception e)
        {
            // The next load of this asset tries again.
            Forget(entry);
            handle.End(null, e);
        }
    }

    private async Task Build(AssetHandle<SceneObject> handle, SceneObject? parent)
    {
        await world.Flows.Frames(1);
        if (!handle.IsValid)
            return;
        try
        {
            if (parent is { IsDestroyed: true })
                throw new InvalidOperationException($"{parent} was destroyed before \"{handle.Address}\" could be put into it");
            var built = Templates(handle.Address, parent)
                ?? throw new FileNotFoundException($"there is no template \"{handle.Address}\"");
            var entry = new Entry(typeof(SceneObject), handle.Address, Task.FromResult<object?>(built));
            entry.Handles.Add(handle);
            loaded[built] = entry;
            handle.Releasing = () => ReleaseHandle(entry, handle);
            handle.End(built, null);
        }
        catch (Exception e)
        {
            handle.End(null, e);
        }
    }

    private void ReleaseHandle(Entry entry, AssetHandle handle)
    {
        entry.Handles.Remove(handle);
        FreeUnused(entry);
    }

    private void FreeUnused(Entry entry)
    {
        if (entry.IsInUse)
            return;
        Forget(entry);
        foreach (var handle in entry.Handles)
            handle.Invalidate();
        entry.Handles.Clear();
        if (entry.IsFreed || entry.Loading is not { IsCompletedSuccessfully: true, Result: { } asset })
            return;
        entry.IsFreed = true;
        loaded.Remove(asset);
        if (asset is SceneObject built)
            built.Destroy();
    }

    private void Forget(Entry entry)
    {
        if (entries.GetValueOrDefault((entry.Type, entry.Address)) == entry)
            entries.Remove((entry.Type, entry.Address));
    }

    /// <summary>
    /// An asset and its open handles. Some callers release the asset itself instead of their handle, so both are counted.
    /// </summary>
    private sealed class Entry(Type type, string address, Task<object?> loading)
    {
        public Type Type => type;

        public string Address => address;

        public Task<object?> Loading => loading;

        public List<AssetHandle> Handles { get; } = [];

        public int ReleasedByAsset { get; set; }

        public bool IsFreed { get; set; }

        public bool IsInUse => Handles.Count > ReleasedByAsset;
    }
}
