namespace Tovlin.Core.Assets;

/// <summary>Loads assets by key. Each <see cref="Load"/> needs one <see cref="Release"/>.</summary>
public interface IAssetProvider<T>
    where T : class
{
    Task Initialization();

    Task<T?> Load(string id);

    void Release(string id);
}

/// <inheritdoc cref="IAssetProvider{T}"/>
public interface IPool<T>
    where T : class
{
    Task Initialization();

    Task<T?> Load(string path);

    void Release(string path);
}

/// <summary>Loads each key once for all callers, and releases it after the last of them.</summary>
public abstract class CountedAssets<T>(IRemoteAssetService remoteAssetService)
    where T : class
{
    private readonly Dictionary<string, LoadHandleDisposable<T>?> _cached = [];
    private readonly Dictionary<string, int> _cachedCount = [];
    private readonly IRemoteAssetService _remoteAssetService = remoteAssetService;

    public Task Initialization() => Task.CompletedTask;

    public void Release(string key)
    {
        if (key.Length == 0 || (_cachedCount[key] = _cachedCount.GetValueOrDefault(key) - 1) != 0)
            return;
        var load = _cached.GetValueOrDefault(key);
        _cached[key] = null;
        load?.Dispose();
    }

    protected LoadHandleDisposable<T> Take(string key)
    {
        _cachedCount[key] = _cachedCount.GetValueOrDefault(key) + 1;
        return _cached.GetValueOrDefault(key) is { IsValid: true } load ? load : _cached[key] = _remoteAssetService.LoadAsync<T>(key);
    }
}

/// <summary>Loads assets by key. A load that is released before its end is cancelled.</summary>
public sealed class RemoteAssetProvider<T>(IRemoteAssetService remoteAssetService) : CountedAssets<T>(remoteAssetService), IAssetProvider<T>
    where T : class
{
    public async Task<T?> Load(string id) => await Take(id).Task;
}

/// <summary>Loads assets by key. A load that is released before its end returns null.</summary>
public sealed class RemoteAssetPool<T>(IRemoteAssetService remoteAssetService) : CountedAssets<T>(remoteAssetService), IPool<T>
    where T : class
{
    public async Task<T?> Load(string path)
    {
        var load = Take(path);
        await Task.WhenAny(load.Task);
        return load.IsValid ? await load.Task : null;
    }
}

/// <summary>Provides assets that ship with the game. They are available at once and stay loaded.</summary>
public sealed class ResourceAssetProvider<T> : IAssetProvider<T>
    where T : class
{
    public Task Initialization() => Task.CompletedTask;

    public Task<T?> Load(string id) => Task.FromResult((T?)World.Current.Assets.Find(id, typeof(T)));

    public void Release(string id)
    {
    }
}
