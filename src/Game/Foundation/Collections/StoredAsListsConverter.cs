using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Foundation.Collections;

/// <summary>A dictionary that turns into lists while it is written, and back when it has been read.</summary>
internal interface IStoredAsLists
{
    void OnBeforeSerialize();

    /// <summary>A record of the lists. The dictionary keeps nothing of them.</summary>
    object TakeLists();

    void ReadMember(string name, JToken value, JsonSerializer serializer);

    void OnAfterDeserialize();
}

/// <summary>Shows such a dictionary every member of its JSON object, repeated ones included.</summary>
internal sealed class StoredAsListsConverter : JsonConverter<IStoredAsLists>
{
    public override IStoredAsLists? ReadJson(
        JsonReader reader, Type objectType, IStoredAsLists? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null)
            return null;
        var dictionary = (IStoredAsLists)Activator.CreateInstance(objectType)!;
        while (reader.Read() && reader.Value is string name && reader.Read())
            dictionary.ReadMember(name, JToken.Load(reader), serializer);
        dictionary.OnAfterDeserialize();
        return dictionary;
    }

    public override void WriteJson(JsonWriter writer, IStoredAsLists? value, JsonSerializer serializer)
    {
        value?.OnBeforeSerialize();
        serializer.Serialize(writer, value?.TakeLists());
    }
}
