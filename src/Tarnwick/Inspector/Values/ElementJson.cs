using System.Collections;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Tarnwick.Inspector.Values;

/// <summary>
/// Converts elements to JSON for copying. Only stored fields are included, not calculated properties, scene objects or callbacks. The text
/// contains type names, so it must never come from outside the running game.
/// </summary>
internal static class ElementJson
{
    private static readonly JsonSerializerSettings Settings = new()
    {
        ContractResolver = new StoredFields(),
        ReferenceLoopHandling = ReferenceLoopHandling.Ignore,
        TypeNameHandling = TypeNameHandling.Auto,
    };

    public static string Write(object? element) => JsonConvert.SerializeObject(element, Settings);

    public static object? Read(string json, Type type) => JsonConvert.DeserializeObject(json, type, Settings);

    /// <summary>Copies values into an element. An object stays the same object; a value, text or collection is replaced.</summary>
    public static void Overwrite<T>(string json, ref T element)
    {
        if (element is null or ValueType or IEnumerable)
            element = (T)Read(json, typeof(T))!;
        else
            JsonConvert.PopulateObject(json, element, Settings);
    }

    private sealed class StoredFields : DefaultContractResolver
    {
        private const BindingFlags Declared =
            BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;

        protected override List<MemberInfo> GetSerializableMembers(Type type) =>
            [.. type.GetFields(Declared).Where(IsStored), .. type.BaseType is { } inherited ? GetSerializableMembers(inherited) : []];

        protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization serialization)
        {
            var property = base.CreateProperty(member, serialization);
            property.Readable = property.Writable = true;
            if (typeof(IEnumerable).IsAssignableFrom(property.PropertyType))
                property.ObjectCreationHandling = ObjectCreationHandling.Replace;
            return property;
        }

        protected override JsonObjectContract CreateObjectContract(Type type)
        {
            var contract = base.CreateObjectContract(type);
            if (contract.DefaultCreator is null && !type.IsAbstract)
                contract.DefaultCreator = () => System.Runtime.CompilerServices.RuntimeHelpers.GetUninitializedObject(type);
            return contract;
        }

        private static bool IsStored(FieldInfo field) =>
            (field.IsPublic || field.DeclaringType!.IsValueType || field.Name.StartsWith('<')
                || field.IsDefined(typeof(JsonPropertyAttribute)))
            && !TwEngine.IsEngineObject(field.FieldType) && !typeof(Delegate).IsAssignableFrom(field.FieldType);
    }
}
