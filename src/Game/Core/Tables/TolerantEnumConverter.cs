using Newtonsoft.Json;

namespace Tovlin.Core.Tables;

/// <summary>
/// Reads an enumeration that may have grown since the table was written. An unknown word or number gives null if that is allowed, or else
/// "Unknown" if there is such a member, or else the first member.
/// </summary>
public sealed class TolerantEnumConverter : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type objectType) => (Nullable.GetUnderlyingType(objectType) ?? objectType).IsEnum;

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (Nullable.GetUnderlyingType(objectType) is { } optional)
            return Known(optional, reader.Value);
        return Known(objectType, reader.Value) ?? Known(objectType, "Unknown") ?? Enum.GetValues(objectType).GetValue(0);
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();

    private static object? Known(Type type, object? value) => value switch
    {
        string word => Enum.GetNames(type).FirstOrDefault(name => name.Equals(word, StringComparison.OrdinalIgnoreCase)) is { } name
            ? Enum.Parse(type, name)
            : null,
        long and >= int.MinValue and <= int.MaxValue when Enum.ToObject(type, value) is var member
            && Enum.IsDefined(type, member) => member,
        _ => null,
    };
}
