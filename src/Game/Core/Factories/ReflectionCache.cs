namespace Tovlin.Core.Factories;

/// <summary>The concrete classes that derive from <typeparamref name="T"/>, by the simple names that tables use.</summary>
public static class ReflectionCache<T>
{
    private static readonly Lazy<Dictionary<string, Type>> _list = new(Find);

    public static Type? GetTypeByNme(string s) => _list.Value.GetValueOrDefault(s);

    public static IReadOnlyDictionary<string, Type> GetAssignableTypes() => _list.Value;

    private static Dictionary<string, Type> Find()
    {
        var found = new Dictionary<string, Type>();
        foreach (var type in typeof(T).Assembly.GetTypes())
        {
            if (!type.IsClass || type.IsAbstract || type == typeof(T) || !typeof(T).IsAssignableFrom(type))
                continue;
            if (!found.TryAdd(type.Name, type))
                Log.Error($"{type.FullName} and {found[type.Name].FullName} share a name that tables use; the first one is taken");
        }

        return found;
    }
}

public static class TypeFactory
{
    /// <summary>Creates an object of the class with this name. An unknown name is logged and gives null.</summary>
    public static T? Create<T>(string param)
        where T : class
    {
        if (ReflectionCache<T>.GetTypeByNme(param) is { } type)
            return (T)Activator.CreateInstance(type)!;
        Log.Error("TypeFactory type not found " + param);
        return null;
    }
}

/// <summary>Base of the factories that features hand to their services.</summary>
public abstract class FactoryGeneric<T>
    where T : class
{
    public virtual T? Create(string param)
    {
        if (ReflectionCache<T>.GetTypeByNme(param) is { } type)
            return (T)Activator.CreateInstance(type)!;
        Log.Error("Reward type not found " + param);
        return null;
    }
}
