namespace Tovlin.Ui.Windows;

/// <summary>Templates that are part of the scene, because they are needed before the game can open windows. Each child is one.</summary>
public sealed class UiPrefabs : Component
{
    public List<RawPrefabItem> RawPrefabs => field ??= [.. Object.Children.Select(child => new RawPrefabItem(child.Name, child))];

    /// <summary>Returns the template itself. To show it, make a copy.</summary>
    public T Get<T>(string name)
        where T : class
    {
        var item = RawPrefabs.Find(other => other.Name == name);
        Check.NullException(item, $"UiPrefab {name} not found");
        var component = item.Prefab.Get<T>();
        Check.NullException(component);
        return component;
    }

    public sealed record RawPrefabItem(string Name, SceneObject Prefab);
}
