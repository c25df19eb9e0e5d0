using System.Collections.Concurrent;
using System.Reflection;

namespace Tovlin.Engine;

/// <summary>Says that an assembly builds on that of another type: whoever looks for classes in one of the two looks in both.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class BuildsOnAttribute(Type one) : Attribute
{
    public Assembly Assembly => one.Assembly;
}

/// <summary>The assemblies that belong together, as their <see cref="BuildsOnAttribute"/> says.</summary>
public static class AssemblyLayers
{
    private static readonly ConcurrentDictionary<Assembly, Assembly[]> Known = new();

    /// <summary>An assembly and all on which it builds.</summary>
    public static Assembly[] Below(Assembly top) => Known.GetOrAdd(top, static top =>
        top.GetCustomAttribute<BuildsOnAttribute>() is { } next ? [top, .. Below(next.Assembly)] : [top]);

    /// <summary>The types of an assembly and of all that have been loaded and build on it.</summary>
    public static IEnumerable<Type> TypesAbove(Assembly bottom)
    {
        // Marks are read where they can stand only: a stranger's may name what isn't there.
        var name = bottom.GetName().Name;
        var above = from one in AppDomain.CurrentDomain.GetAssemblies()
                    where one != bottom && one.GetReferencedAssemblies().Any(used => used.Name == name) && Below(one).Contains(bottom)
                    select one;
        return above.Prepend(bottom).SelectMany(one => one.GetTypes());
    }
}
