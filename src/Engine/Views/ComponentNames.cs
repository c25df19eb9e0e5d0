using System.Collections.Concurrent;
using System.Reflection;
using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Views;

/// <summary>The component classes that templates can name.</summary>
internal sealed class ComponentNames
{
    /// <summary>The components of each assembly. All worlds share them, since they never change.</summary>
    private static readonly ConcurrentDictionary<Assembly, Lazy<(Type Type, string? Element)[]>> Known = new();

    private readonly Dictionary<string, Type> classes = [];
    private readonly Dictionary<string, List<Type>> byElement = [];

    public ComponentNames() => Register(typeof(Component).Assembly);

    /// <summary>Finds the component classes of an assembly, which takes a while. Any thread may do this in advance.</summary>
    public static (Type Type, string? Element)[] Learn(Assembly assembly) =>
        Known.GetOrAdd(assembly, static assembly => new(() => ComponentsOf(assembly))).Value;

    public void Register(Assembly assembly)
    {
        foreach (var (type, element) in AssemblyLayers.Below(assembly).SelectMany(Learn))
        {
            if (!classes.TryAdd(type.Name, type) && classes[type.Name] != type)
                Log.Error($"templates can't tell {type.FullName} from {classes[type.Name].FullName}: both are called {type.Name}");
            else if (element is not null)
                AddTo(element, type);
        }
    }

    public Type Find(string name) =>
        classes.TryGetValue(name, out var type)
            ? type
            : throw new FormatException($"there is no component {name}{Names.Suggest(name, classes.Keys)}");

    public bool IsOfEngine(string name) => classes.TryGetValue(name, out var type) && type.Assembly == typeof(Component).Assembly;

    /// <summary>Returns the components that the game adds to every element with this name.</summary>
    public IReadOnlyList<Type> ComingWith(string element) => byElement.TryGetValue(element, out var types) ? types : [];

    private static (Type Type, string? Element)[] ComponentsOf(Assembly assembly) =>
    [
        .. assembly.GetTypes()
            .Where(t => !t.IsAbstract && typeof(Component).IsAssignableFrom(t) && t.GetConstructor(Type.EmptyTypes) is not null)
            .Select(t => (t, t.GetCustomAttribute<ComesWithAttribute>()?.Element)),
    ];

    private void AddTo(string element, Type type)
    {
        if (!byElement.TryGetValue(element, out var types))
            byElement[element] = types = [];
        if (!types.Contains(type))
            types.Add(type);
    }
}
