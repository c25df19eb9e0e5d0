using System.Collections;

namespace Tovlin.Core.Views;

/// <summary>Loads templates by address. Their loads are kept, and released when the templates are unloaded.</summary>
public sealed class AddressableLoadingResourceRepository(IRemoteAssetService assets) : ILoadingResourceRepository
{
    private readonly Dictionary<ViewType, ViewTemplate?> _prefabCache = [];
    private readonly Dictionary<ViewType, List<LoadHandleDisposable>> _collectedOperations = [];

    public async Task<ViewTemplate?> LoadPrefab(ViewType viewType)
    {
        if (_prefabCache.TryGetValue(viewType, out var cached))
            return cached;
        var load = assets.LoadAsync<ViewTemplate>(viewType.Name);
        var template = await load.Task;
        _prefabCache.TryAdd(viewType, template);
        _collectedOperations.TryAdd(viewType, []);
        _collectedOperations[viewType].Add(load);
        return template;
    }

    /// <summary>A routine that loads a template. If the load fails, that is logged and the callback gets null.</summary>
    public IEnumerator LoadPrefab(ViewType viewType, Action<ViewTemplate?> onComplete)
    {
        var load = LoadPrefab(viewType);
        load.Forget($"loading the template of {viewType}");
        if (!load.IsCompleted)
            yield return Pause.For(load);
        onComplete(load.IsCompletedSuccessfully ? load.Result : null);
    }

    public void Release(ViewType viewType)
    {
        if (_collectedOperations.Remove(viewType, out var loads))
            loads.ForEach(load => load.Dispose());
    }

    public void UnloadPrefab(ViewType viewType)
    {
        Release(viewType);
        _prefabCache.Remove(viewType);
    }

    public bool HasPrefab(ViewType viewType) => _prefabCache.ContainsKey(viewType);
}
