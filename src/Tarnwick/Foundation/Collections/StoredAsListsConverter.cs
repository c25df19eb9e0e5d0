using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tarnwick.Foundation.Collections;

/// <summary>A collection that is converted to lists for writing, and back after reading.</summary>
internal interface IStoredAsLists
{
    void OnBeforeSerialize();

    /// <summary>Returns an object with the lists, to be written.</summary>
    object TakeLists();

    /// <param name="name">The name of the list; empty if the file has only a list instead of an object.</param>
    void ReadMember(string name, JToken value, JsonSerializer serializer);

    void OnAfterDeserialize();
}

/// <summary>Reads and writes such collections. All members of the JSON object are passed on, even repeated ones.</summary>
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
