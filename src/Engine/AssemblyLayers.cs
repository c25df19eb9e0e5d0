using System.Collections.Concurrent;
using System.Reflection;

namespace Tovlin.Engine;

/// <summary>Marks an assembly as built on the assembly that contains the given type, so that a search for classes covers both.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class BuildsOnAttribute(Type one) : Attribute
{
    public Assembly Assembly => one.Assembly;
}

/// <summary>Finds the assemblies that are linked by <see cref="BuildsOnAttribute"/>.</summary>
public static class AssemblyLayers
{
    private static readonly ConcurrentDictionary<Assembly, Assembly[]> Known = new();

    /// <summary>The given assembly, followed by those that it builds on.</summary>
    public static Assembly[] Below(Assembly top) => Known.GetOrAdd(top, static top =>
        top.GetCustomAttribute<BuildsOnAttribute>() is { } next ? [top, .. Below(next.Assembly)] : [top]);

    /// <summary>The types of the given assembly and of all loaded assemblies that build on it.</summary>
    public static IEnumerable<Type> TypesAbove(Assembly bottom)
    {
        // Only assemblies that reference this one are asked for their attribute: reading attributes of others can fail on missing types.
        var name = bottom.GetName().Name;
        var above = from one in AppDomain.CurrentDomain.GetAssemblies()
                    where one != bottom && one.GetReferencedAssemblies().Any(used => used.Name == name) && Below(one).Contains(bottom)
                    select one;
        return above.Prepend(bottom).SelectMany(one => one.GetTypes());
    }
}
