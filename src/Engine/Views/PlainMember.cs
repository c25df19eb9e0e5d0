using System.Collections.Concurrent;
using System.Reflection;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Views;

/// <summary>A property or field of a component that an attribute can set: a number, a text, a colour, a picture.</summary>
internal sealed class PlainMember(string name, Type valueType, Action<object, object> set)
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, Dictionary<string, PlainMember>> Known = new();

    public string Name { get; } = name;

    public Type ValueType { get; } = valueType;

    public void Set(Component owner, object value) => set(owner, value);

    /// <summary>All of a class and its bases by their plain names.</summary>
    public static IReadOnlyDictionary<string, PlainMember> Of(Type component) => Known.GetOrAdd(component, static type =>
    {
        var members = new Dictionary<string, PlainMember>();
        for (var t = type; t is not null && t != typeof(Component); t = t.BaseType)
        {
            foreach (var member in Declared(t))
                members.TryAdd(Names.Plain(member.Name), member);
        }

        return members;
    });

    private static IEnumerable<PlainMember> Declared(Type type)
    {
        foreach (var property in type.GetProperties(Own))
        {
            var isOpen = property.SetMethod?.IsPublic == true || (property.CanWrite && property.IsDefined(typeof(WiredAttribute)));
            if (isOpen && IsPlain(property.PropertyType))
                yield return new(property.Name, property.PropertyType, property.SetValue);
        }

        foreach (var field in type.GetFields(Own))
        {
            if ((field.IsPublic || field.IsDefined(typeof(WiredAttribute))) && !field.IsInitOnly && IsPlain(field.FieldType))
                yield return new(field.Name, field.FieldType, field.SetValue);
        }
    }

    private static bool IsPlain(Type type) =>
        type != typeof(SceneObject) && type != typeof(Placement) && !typeof(IMortal).IsAssignableFrom(type)
        && !typeof(Delegate).IsAssignableFrom(type);
}
