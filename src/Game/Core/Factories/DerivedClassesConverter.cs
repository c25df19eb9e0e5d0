using System.Collections;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Core.Factories;

/// <summary>
/// Writes objects with the name of their class, and reads them as that class again; also inside lists and maps. Only
/// <typeparamref name="T"/> and classes derived from it are created. An object without a class name, or with an unknown one, is read as
/// <typeparamref name="T"/>.
/// </summary>
/// <param name="typePropertyName">The member that holds the name of the class.</param>
public sealed class DerivedClassesConverter<T>(string typePropertyName) : JsonConverter
    where T : class
{
    private static readonly Lazy<Dictionary<string, Type>> DerivedClasses = new(() => LoadClasses(typeof(T)));

    public DerivedClassesConverter()
        : this("_Type")
    {
    }

    public override bool CanConvert(Type objectType) => typeof(T).IsAssignableFrom(ElementOf(objectType));

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => Written(value).WriteTo(writer);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        return Read(reader) switch
        {
            JArray array => ListOf(objectType, [.. array.OfType<JObject>().Select(ReadSingleObject).OfType<T>()]),
            JObject map when IsMap(objectType) => Activator.CreateInstance(objectType, ReadMap(map)),
            JObject single => ReadSingleObject(single),
            _ => null,
        };
    }

    /// <summary>The base class and everything derived from it, by name.</summary>
    private static Dictionary<string, Type> LoadClasses(Type baseClass) =>
        baseClass.Assembly.GetTypes().Where(baseClass.IsAssignableFrom).DistinctBy(type => type.Name).ToDictionary(type => type.Name);

    /// <summary>Reads JSON without turning texts that look like dates into dates.</summary>
    private static JToken Read(JsonReader reader)
    {
        var before = reader.DateParseHandling;
        reader.DateParseHandling = DateParseHandling.None;
        var token = JToken.ReadFrom(reader);
        reader.DateParseHandling = before;
        return token;
    }

    private static bool IsMap(Type type) => typeof(IDictionary).IsAssignableFrom(type) && type.GenericTypeArguments.Length == 2;

    private static Type ElementOf(Type type) =>
        type.GetElementType() ?? (typeof(IEnumerable).IsAssignableFrom(type) ? type.GenericTypeArguments.LastOrDefault() : null) ?? type;

    private static object? ListOf(Type type, List<T> elements) =>
        type.IsArray ? elements.ToArray() : Activator.CreateInstance(type, elements);

    private Dictionary<string, T> ReadMap(JObject map) =>
        map.Properties().Where(member => member.Value is JObject)
            .ToDictionary(member => member.Name, member => ReadSingleObject((JObject)member.Value)!);

    private T? ReadSingleObject(JObject single)
    {
        var name = (string?)single[typePropertyName] ?? "";
        single.Remove(typePropertyName);
        return single.ToObject(DerivedClasses.Value.GetValueOrDefault(name, typeof(T))) as T;
    }

    private JToken Written(object? value) => value switch
    {
        null => JValue.CreateNull(),
        IDictionary map => new JObject(map.Keys.Cast<string>().Select(key => new JProperty(key, Written(map[key])))),
        IEnumerable list => new JArray(list.Cast<object?>().Select(Written)),
        _ => WriteSingleObject(value),
    };

    private JObject WriteSingleObject(object value)
    {
        var written = JObject.FromObject(value);
        written.AddFirst(new JProperty(typePropertyName, value.GetType().Name));
        return written;
    }

    /// <summary>An object as the name of its class and its text.</summary>
    public sealed record Sub(string Type, string Value);
}
