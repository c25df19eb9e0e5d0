namespace Tovlin.Ui.Windows;

/// <summary>
/// Templates that stand in the scene, for what must be seen before the game can open windows. They are the things inside.
/// </summary>
public sealed class UiPrefabs : Component
{
    public List<RawPrefabItem> RawPrefabs => field ??= [.. Object.Children.Select(child => new RawPrefabItem(child.Name, child))];

    /// <summary>The template itself; whoever wants to show it makes a copy.</summary>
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
