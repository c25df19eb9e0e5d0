using System.Collections.Concurrent;
using System.Reflection;
using Tovlin.Engine.Placing;
using Tovlin.Engine.Scenes;

namespace Tovlin.Engine.Views;

/// <summary>A field of a component that is filled with objects of the view.</summary>
internal sealed class WiredField
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, WiredField[]> Known = new();

    private readonly FieldInfo field;

    private WiredField(FieldInfo field, string name, Type partType, bool isRequired)
    {
        this.field = field;
        Name = name;
        PlainName = Names.Plain(name);
        PartType = partType;
        IsList = partType != field.FieldType;
        IsRequired = isRequired;
    }

    public string Name { get; }

    public string PlainName { get; }

    /// <summary>The type of a single part: a scene object, a placement, a component or an interface of one.</summary>
    public Type PartType { get; }

    public bool IsList { get; }

    /// <summary>Whether the field is declared as not null, so that the view can't do without it.</summary>
    public bool IsRequired { get; }

    /// <summary>Returns the fields of a class and its base classes, those of the bases first.</summary>
    public static WiredField[] Of(Type component) => Known.GetOrAdd(component, static type =>
    {
        var fields = new List<WiredField>();
        for (var t = type; t is not null && t != typeof(Component) && t != typeof(Behaviour); t = t.BaseType)
            fields.InsertRange(0, Declared(t));
        return [.. fields];
    });

    public bool IsEmpty(Component owner) => field.GetValue(owner) is null;

    public void Fill(Component owner, IReadOnlyList<object> parts) =>
        field.SetValue(owner, IsList ? ListOf(parts) : parts[0]);

    private static IEnumerable<WiredField> Declared(Type type)
    {
        var nullability = new NullabilityInfoContext();
        foreach (var field in type.GetFields(Own))
        {
            // An auto-property has a hidden field, but the mark may be on the property: [Wired] public Label Title { get; private set; }
            var property = field.Name.StartsWith('<') ? type.GetProperty(field.Name[1..field.Name.IndexOf('>')], Own) : null;
            var isMarked = field.IsDefined(typeof(WiredAttribute)) || property?.IsDefined(typeof(WiredAttribute)) == true;
            if (!isMarked && (!field.IsPublic || field.IsInitOnly || field.IsDefined(typeof(NotWiredAttribute))))
                continue;
            if (PartTypeOf(field.FieldType) is not { } partType)
                continue;
            var isRequired = nullability.Create(field).ReadState == NullabilityState.NotNull;
            yield return new(field, property?.Name ?? field.Name, partType, isRequired);
        }
    }

    private static Type? PartTypeOf(Type type)
    {
        if (IsPart(type))
            return type;
        var item = type.IsArray ? type.GetElementType()
            : type.IsGenericType
                && type.IsAssignableFrom(typeof(List<>).MakeGenericType(type.GetGenericArguments()[0])) ? type.GetGenericArguments()[0]
            : null;
        return item is not null && IsPart(item) ? item : null;
    }

    private static bool IsPart(Type type) =>
        type == typeof(SceneObject) || type == typeof(Placement) || typeof(Component).IsAssignableFrom(type)
        || (type.IsInterface && type.Namespace?.StartsWith("System", StringComparison.Ordinal) == false && IsOfComponents(type));

    private static bool IsOfComponents(Type type) =>
        AssemblyLayers.TypesAbove(type.Assembly).Any(t => typeof(Component).IsAssignableFrom(t) && type.IsAssignableFrom(t));

    private object ListOf(IReadOnlyList<object> parts)
    {
        var array = Array.CreateInstance(PartType, parts.Count);
        for (var i = 0; i < parts.Count; i++)
            array.SetValue(parts[i], i);
        return field.FieldType.IsArray ? array : Activator.CreateInstance(typeof(List<>).MakeGenericType(PartType), array)!;
    }
}
