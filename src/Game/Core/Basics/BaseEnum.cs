using System.Reflection;
using Newtonsoft.Json;

namespace Tovlin.Core.Basics;

/// <summary>A list of named values that can grow with the game: view kinds, languages. Two values with the same name are equal.</summary>
public abstract class BaseEnum(string name) : IComparable
{
    public string Name { get; } = name;

    public override bool Equals(object? obj) => obj is BaseEnum other && other.Name == Name;

    public override int GetHashCode() => Name.GetHashCode();

    public override string ToString() => Name;

    /// <summary>Compares in reverse order, so lists are sorted from last to first.</summary>
    public virtual int CompareTo(object? obj) => obj is BaseEnum other ? string.CompareOrdinal(other.Name, Name) : -1;
}

/// <summary>Reads and writes a <see cref="BaseEnum"/> as the name of the field that holds its value.</summary>
public sealed class StringToClassConverter(params Type[] types) : JsonConverter
{
    private readonly Type[] _types = types;

    /// <summary>Used in attributes, which need no types because they stand at the member that they read.</summary>
    public StringToClassConverter()
        : this([])
    {
    }

    public override bool CanConvert(Type objectType) => _types.Contains(objectType);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        reader.Value is string name ? Value(objectType, name) ?? Value(objectType, "Unknown")
        : reader.TokenType == JsonToken.Null ? existingValue
        : null;

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        writer.WriteValue(value?.GetType().GetFields(Public).FirstOrDefault(f => Equals(f.GetValue(null), value))?.Name);

    private const BindingFlags Public = BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly;

    private static object? Value(Type type, string field) => type.GetField(field, Public)?.GetValue(null);
}
