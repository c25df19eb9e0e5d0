using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tarnwick.Foundation.Collections;

/// <summary>A collection that turns into lists while it is written, and back when it has been read.</summary>
internal interface IStoredAsLists
{
    void OnBeforeSerialize();

    /// <summary>A record of the lists.</summary>
    object TakeLists();

    /// <param name="name">Empty for a list that stands in place of the whole record.</param>
    void ReadMember(string name, JToken value, JsonSerializer serializer);

    void OnAfterDeserialize();
}

/// <summary>Shows such a collection every member of its JSON object, repeated ones included.</summary>
internal sealed class StoredAsListsConverter : JsonConverter<IStoredAsLists>
{
    public override IStoredAsLists? ReadJson(
        JsonReader reader, Type objectType, IStoredAsLists? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null)
            return null;
        var collection = (IStoredAsLists)Activator.CreateInstance(objectType)!;
        if (reader.TokenType == JsonToken.StartArray)
        {
            collection.ReadMember("", JToken.Load(reader), serializer);
        }
        else
        {
            while (reader.Read() && reader.Value is string name && reader.Read())
                collection.ReadMember(name, JToken.Load(reader), serializer);
        }

        collection.OnAfterDeserialize();
        return collection;
    }

    public override void WriteJson(JsonWriter writer, IStoredAsLists? value, JsonSerializer serializer)
    {
        value?.OnBeforeSerialize();
        serializer.Serialize(writer, value?.TakeLists());
    }
}
