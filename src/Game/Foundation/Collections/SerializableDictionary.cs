using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Foundation.Collections;

/// <summary>
/// A dictionary for configuration assets. Between file and memory it is two lists, so that a key that stands in the file twice
/// is noticed instead of lost. In the file it looks like any JSON object.
/// </summary>
[JsonConverter(typeof(SerializableDictionaryReader))]
public partial class SerializableDictionary<TKey, TValue> : Dictionary<TKey, TValue>, ISerializationHooks, IReadFromJson, IGotReadOnlyName
    where TKey : notnull
{
    internal List<TKey>? keys;
    internal List<TValue>? values;

    public virtual void OnBeforeSerialize()
    {
        keys = [.. Keys];
        values = [.. Values];
    }

    public virtual void OnAfterDeserialize()
    {
        Clear();
        if (keys is not null && values is not null)
            Fill(keys, values);
        keys = null;
        values = null;
    }

    public virtual string GetReadOnlyName() => TwGeneral.AddSpacesToSentence(TwGeneral.ToTaviStringType(GetType()));

    void IReadFromJson.Read(JsonReader reader, JsonSerializer serializer)
    {
        keys = [];
        values = [];
        while (reader.Read() && reader.TokenType == JsonToken.PropertyName)
        {
            keys.Add(new JValue(reader.Value).ToObject<TKey>()!);
            reader.Read();
            values.Add(serializer.Deserialize<TValue>(reader)!);
        }

        OnAfterDeserialize();
    }

    private void Fill(List<TKey> newKeys, List<TValue> newValues)
    {
        if (newKeys.Count != newValues.Count)
        {
            Log.Error(TwGeneral.F(
                "there are {0} keys ({3}) and {1} values ({4}) after deserialization in {2}. Make sure that both key and value types are serializable.",
                newKeys.Count, newValues.Count, TwGeneral.ToTaviStringType(GetType()), typeof(TKey).Name, typeof(TValue).Name));
            return;
        }

        for (var i = 0; i < newKeys.Count; i++)
            Add(newKeys[i], newValues[i]);
    }
}
