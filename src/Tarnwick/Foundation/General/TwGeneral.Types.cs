using System.Reflection;

namespace Tarnwick.Foundation.General;

public static partial class TwGeneral
{
    /// <summary>Returns the first attribute of this type on a class. Returns null for types that aren't classes.</summary>
    public static T? TryGetClassAttribute<T>(Type type, bool inherit = false)
        where T : Attribute => type.IsClass ? type.GetCustomAttributes<T>(inherit).FirstOrDefault() : null;

    /// <summary>
    /// Returns the concrete classes that can be assigned to T, from the assembly of T and those built on it. They are searched for only
    /// once.
    /// </summary>
    public static IReadOnlyList<Type> GetTypesAssignableFrom<T>() => DerrivedReflectionCache<T>.List;

    /// <summary>Returns the concrete subclasses of a class, from its assembly and those built on it.</summary>
    public static List<Type> FindAllChildTypes(Type type) =>
        [.. AssemblyLayers.TypesAbove(type.Assembly).Where(t => t.IsClass && !t.IsAbstract && t.IsSubclassOf(type))];

    /// <summary>Whether an object of this type can be created without arguments.</summary>
    public static bool IsNew(Type type) =>
        type.IsValueType || (!TwEngine.IsEngineObject(type) && !type.IsAbstract && type.GetConstructor(Type.EmptyTypes) is not null);

    /// <summary>Returns a token that runs an action when it is disposed. Errors in the action are logged, not thrown.</summary>
    public static IDisposable DisposableAction(Action? onDispose) => new DisposableActionToken(onDispose);

    /// <summary>Sets a value, and restores the previous one when the returned token is disposed.</summary>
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
