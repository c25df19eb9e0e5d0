namespace Tovlin.Engine.Scenes;

/// <summary>All components of a world by class, so that finding one doesn't need a search through the scene.</summary>
public sealed class ComponentRegistry
{
    private readonly Dictionary<Type, List<Component>> byClass = [];

    internal void Add(Component component)
    {
        if (!byClass.TryGetValue(component.GetType(), out var list))
            byClass[component.GetType()] = list = [];
        list.Add(component);
    }

    internal void Remove(Component component)
    {
        if (byClass.TryGetValue(component.GetType(), out var list))
            list.Remove(component);
    }

    /// <summary>Finds the first component of a class, base class or interface.</summary>
    public T? Find<T>(bool includeInactive = false)
        where T : class => FindAll<T>(includeInactive).FirstOrDefault();

    /// <summary>Finds all components of a class, base class or interface. The caller may change the list.</summary>
    public List<T> FindAll<T>(bool includeInactive = false)
        where T : class
    {
        var found = new List<T>();
        foreach (var (type, list) in byClass)
        {
            if (!typeof(T).IsAssignableFrom(type))
                continue;
            foreach (var component in list)
            {
                if (includeInactive || component.Object.IsActive)
                    found.Add((T)(object)component);
            }
        }

        return found;
    }
}
