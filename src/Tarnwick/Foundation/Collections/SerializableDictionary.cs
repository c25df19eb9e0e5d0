using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tarnwick.Foundation.Collections;

/// <summary>
/// A dictionary for configuration assets, stored as a list of keys and a list of values. In files written by hand, a plain JSON object
/// works too. A key that occurs twice is an error in both forms.
/// </summary>
[JsonConverter(typeof(StoredAsListsConverter))]
public partial class SerializableDictionary<TKey, TValue> : Dictionary<TKey, TValue>, IStoredAsLists, IGotReadOnlyName
    where TKey : notnull
{
    /// <summary>The keys while the dictionary is being read or written; otherwise null, like the values.</summary>
    private List<TKey>? keys;

    private List<TValue>? values;

    public virtual bool CanAdd => true;

    public virtual string ElementName => "New " + TwGeneral.FirstLine(GetReadOnlyName());

    public virtual string GetReadOnlyName() => TwGeneral.AddSpacesToSentence(TwGeneral.ToTaviStringType(GetType()));

    public virtual void OnBeforeSerialize() => (keys, values) = ([.. Keys], [.. Values]);

    public virtual void OnAfterDeserialize()
    {
        Clear();
        if (keys is not null && values is not null)
            AddAll(keys, values);
        (keys, values) = (null, null);
    }

    object IStoredAsLists.TakeLists()
    {
        var lists = new { keys, values };
        (keys, values) = (null, null);
        return lists;
    }

    void IStoredAsLists.ReadMember(string name, JToken value, JsonSerializer serializer)
    {
        if (name == nameof(keys) && value is JArray)
        {
            keys = value.ToObject<List<TKey>>(serializer);
        }
        else if (name == nameof(values) && value is JArray)
        {
            values = value.ToObject<List<TValue>>(serializer);
        }
        else
        {
            (keys ??= []).Add(new JValue(name).ToObject<TKey>()!);
            (values ??= []).Add(value.ToObject<TValue>(serializer)!);
        }
    }

    private void AddAll(List<TKey> readKeys, List<TValue> readValues)
    {
        if (readKeys.Count != readValues.Count)
        {
            Log.Error(TwGeneral.F(
                "there are {0} keys ({3}) and {1} values ({4}) after deserialization in {2}. "
                + "Make sure that both key and value types are serializable.",
                readKeys.Count, readValues.Count, TwGeneral.ToTaviStringType(GetType()), TwGeneral.ToTaviStringType(typeof(TKey)),
                TwGeneral.ToTaviStringType(typeof(TValue))));
            return;
        }

        foreach (var (key, value) in readKeys.Zip(readValues))
            Add(key, value);
    }
}
