using Newtonsoft.Json;

namespace Tovlin.Foundation.Collections;

/// <summary>Takes its entries out of a JSON object by itself.</summary>
internal interface IReadFromJson
{
    void Read(JsonReader reader, JsonSerializer serializer);
}

/// <summary>Lets a <see cref="SerializableDictionary{TKey,TValue}"/> see every entry of its JSON object, repeated ones included.</summary>
internal sealed class SerializableDictionaryReader : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type objectType) => typeof(IReadFromJson).IsAssignableFrom(objectType);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null)
            return null;
        var dictionary = (IReadFromJson)Activator.CreateInstance(objectType)!;
        dictionary.Read(reader, serializer);
        return dictionary;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        throw new NotSupportedException("Written like any other dictionary.");
}
