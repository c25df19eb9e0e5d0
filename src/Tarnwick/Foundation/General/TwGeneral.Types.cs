using System.Reflection;

namespace Tarnwick.Foundation.General;

public static partial class TwGeneral
{
    /// <summary>The first attribute of a kind on a class; other types have none to offer.</summary>
    public static T? TryGetClassAttribute<T>(Type type, bool inherit = false)
        where T : Attribute => type.IsClass ? type.GetCustomAttributes<T>(inherit).FirstOrDefault() : null;

    /// <summary>The concrete classes that are a T, from the assembly that T lives in and those that build on it. Found once.</summary>
    public static IReadOnlyList<Type> GetTypesAssignableFrom<T>() => DerrivedReflectionCache<T>.List;

    /// <summary>The concrete classes derived from a class, from its own assembly and those that build on it.</summary>
    public static List<Type> FindAllChildTypes(Type type) =>
        [.. AssemblyLayers.TypesAbove(type.Assembly).Where(t => t.IsClass && !t.IsAbstract && t.IsSubclassOf(type))];

    /// <summary>Whether a new one can be made without further ado.</summary>
    public static bool IsNew(Type type) =>
        type.IsValueType || (!TwEngine.IsEngineObject(type) && !type.IsAbstract && type.GetConstructor(Type.EmptyTypes) is not null);

    /// <summary>Runs an action when the token is disposed. An error in it is logged and goes no further.</summary>
    public static IDisposable DisposableAction(Action? onDispose) => new DisposableActionToken(onDispose);

    /// <summary>Sets a value now, and the previous one again when the token is disposed.</summary>
    public static IDisposable SetTemporaryValueDisposable<T>(T valueToSet, Action<T> contextSetter, Func<T> previousValue)
    {
        var previous = previousValue();
        contextSetter(valueToSet);
        return new TemporaryContextSetterGeneric<T>(previous, contextSetter);
    }

    private static class DerrivedReflectionCache<T>
    {
        public static readonly IReadOnlyList<Type> List =
        [
            .. AssemblyLayers.TypesAbove(typeof(T).Assembly)
                .Where(t => t.IsClass && !t.IsAbstract && t != typeof(T) && typeof(T).IsAssignableFrom(t)),
        ];
    }

    private sealed class DisposableActionToken(Action? onDispose) : IDisposable
    {
        public void Dispose()
        {
            try
            {
                onDispose?.Invoke();
            }
            catch (Exception e)
            {
                Log.Exception(e, "leaving a scope");
            }
        }
    }

    private sealed class TemporaryContextSetterGeneric<T>(T previousValue, Action<T> setter) : IDisposable
    {
        public void Dispose() => setter(previousValue);
    }
}
