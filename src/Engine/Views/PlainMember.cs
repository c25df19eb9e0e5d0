using System.Collections.Concurrent;
using System.Reflection;
using Tovlin.Engine.Drawing;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Views;

/// <summary>A property or field of a component that an attribute can set, such as a number, text, colour or picture.</summary>
internal sealed class PlainMember
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, Dictionary<string, PlainMember>> Known = new();

    private readonly Action<object, object?> set;

    /// <summary>The field, if it holds a text or a picture that must not be null.</summary>
    private readonly FieldInfo? required;

    private PlainMember(PropertyInfo property) =>
        (Name, ValueType, set) = (property.Name, property.PropertyType, property.SetValue);

    private PlainMember(FieldInfo field)
    {
        (Name, ValueType, set) = (field.Name, field.FieldType, field.SetValue);
        if (ValueType == typeof(string) || ValueType == typeof(Sprite))
            required = new NullabilityInfoContext().Create(field).ReadState == NullabilityState.NotNull ? field : null;
    }

    public string Name { get; }

    public Type ValueType { get; }

    /// <summary>Returns the members of a class and its base classes by their simplified names.</summary>
    public static Dictionary<string, PlainMember> Of(Type component) => Known.GetOrAdd(component, static type =>
    {
        var members = new Dictionary<string, PlainMember>();
        for (var t = type; t is not null && t != typeof(Component); t = t.BaseType)
        {
            foreach (var member in Declared(t))
                members.TryAdd(Names.Plain(member.Name), member);
        }

        return members;
    });

    public void Set(Component owner, object value) => set(owner, value);

    /// <summary>Whether the member must have a value, but neither the class nor the template has set one.</summary>
    public bool IsForgotten(Component owner) => required is not null && required.GetValue(owner) is null;

    private static IEnumerable<PlainMember> Declared(Type type)
    {
        foreach (var property in type.GetProperties(Own))
        {
            var isOpen = property.SetMethod?.IsPublic == true || (property.CanWrite && property.IsDefined(typeof(WiredAttribute)));
            if (isOpen && IsPlain(property.PropertyType))
                yield return new(property);
        }

        foreach (var field in type.GetFields(Own))
        {
            if ((field.IsPublic || field.IsDefined(typeof(WiredAttribute))) && !field.IsInitOnly && IsPlain(field.FieldType))
                yield return new(field);
        }
    }

    private static bool IsPlain(Type type) =>
        type != typeof(SceneObject) && type != typeof(Placement) && !typeof(Component).IsAssignableFrom(type)
        && !typeof(Delegate).IsAssignableFrom(type);
}
