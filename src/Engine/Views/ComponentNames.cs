using System.Reflection;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Views;

/// <summary>The component classes that templates can name.</summary>
internal sealed class ComponentNames
{
    private readonly Dictionary<string, Type> classes = [];
    private readonly Dictionary<string, List<Type>> comingWith = [];

    public ComponentNames() => Register(typeof(Component).Assembly);

    public void Register(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
        {
            if (type.IsAbstract || !typeof(Component).IsAssignableFrom(type) || type.GetConstructor(Type.EmptyTypes) is null)
                continue;
            if (!classes.TryAdd(type.Name, type) && classes[type.Name] != type)
                Log.Error($"templates can't tell {type.FullName} from {classes[type.Name].FullName}: both are called {type.Name}");
            else if (type.GetCustomAttribute<ComesWithAttribute>() is { } mark)
                AddTo(mark.Element, type);
        }
    }

    public Type Find(string name) =>
        classes.TryGetValue(name, out var type) ? type : throw new FormatException($"there is no component {name}{Names.Suggest(name, classes.Keys)}");

    public bool IsOfEngine(string name) => classes.TryGetValue(name, out var type) && type.Assembly == typeof(Component).Assembly;

    /// <summary>What the game puts on every element of that name.</summary>
    public IReadOnlyList<Type> ComingWith(string element) => comingWith.TryGetValue(element, out var types) ? types : [];

    private void AddTo(string element, Type type)
    {
        if (!comingWith.TryGetValue(element, out var types))
            comingWith[element] = types = [];
        if (!types.Contains(type))
            types.Add(type);
    }
}
