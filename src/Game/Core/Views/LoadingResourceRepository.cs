namespace Tovlin.Core.Views;

/// <summary>Keeps the templates of views, by the names of their types, from their first load until they are unloaded.</summary>
public interface ILoadingResourceRepository
{
    Task<ViewTemplate?> LoadPrefab(ViewType viewType);

    void UnloadPrefab(ViewType viewType);

    bool HasPrefab(ViewType viewType);
}

/// <summary>Finds the templates that ship with the game; they are available at once. A missing template is remembered, too.</summary>
public sealed class LoadingResourceRepository : ILoadingResourceRepository
{
    private readonly Dictionary<ViewType, ViewTemplate?> _prefabCache = [];

    public Task<ViewTemplate?> LoadPrefab(ViewType viewType)
    {
        if (!_prefabCache.TryGetValue(viewType, out var template))
            _prefabCache[viewType] = template = World.Current.Views.Find(viewType.Name);
        return Task.FromResult(template);
    }

    public void UnloadPrefab(ViewType viewType)
    {
        if (_prefabCache.Remove(viewType))
            Log.Info($"UnloadPrefab {viewType}");
    }

    public bool HasPrefab(ViewType viewType) => _prefabCache.ContainsKey(viewType);
}
