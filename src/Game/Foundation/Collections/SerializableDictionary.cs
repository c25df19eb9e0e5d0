using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Foundation.Collections;

/// <summary>
/// A dictionary for configuration assets. In the file it looks like any JSON object, but a key that stands there twice is an
/// error instead of a silent loss.
/// </summary>
[JsonConverter(typeof(SerializableDictionaryReader))]
public partial class SerializableDictionary<TKey, TValue> : Dictionary<TKey, TValue>, IReadFromJson, IGotReadOnlyName
    where TKey : notnull
{
    public virtual string GetReadOnlyName() => TwGeneral.AddSpacesToSentence(TwGeneral.ToTaviStringType(GetType()));

    void IReadFromJson.Read(JsonReader reader, JsonSerializer serializer)
    {
        while (reader.Read() && reader.TokenType == JsonToken.PropertyName)
        {
            var key = new JValue(reader.Value).ToObject<TKey>()!;
            reader.Read();
            Add(key, serializer.Deserialize<TValue>(reader)!);
        }
    }
}
