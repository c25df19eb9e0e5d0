/*
 * Keeps one object per tag and turns the entries into three parallel lists, of tags, texts and
 * modes, for storage. Writing needs OnBeforeSerialize, which fills the lists through Store, before
 * TakeLists, which hands them over. Reading needs ReadMember for the lists before
 * OnAfterDeserialize, which rebuilds the entries through RestoreAll.
 */
using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tarnwick.Foundation.Collections;

/// <summary>
/// A dictionary with at most one object of each tagged subclass of T, by its tag. Each object is stored as a separate text. An object that
/// can't be written or read is logged; the others aren't affected.
/// </summary>
[JsonConverter(typeof(StoredAsListsConverter))]
public partial class SerializableDictionaryForTaggedTypesEnum<T> : Dictionary<string, T>, IStoredAsLists, IGotReadOnlyName
    where T : IGotClassTag
{
    /// <summary>
    /// The same position in all three lists belongs to the same entry, so they have to grow
    /// together.
    /// </summary>
    private List<string> keys = [];
    private List<string> values = [];
    private List<SerializationMode> modes = [];

    public enum SerializationMode
    {
        Json = 0,
        ICfg = 1,
    }

    public TaggedTypes.DerrivedList Cfg => TaggedTypes<T>.DerrivedList!;

    /// <summary>
    /// Replaces an entry under the same tag if its object isn't a TSub. A class without a tag
    /// throws.
    /// </summary>
    public TSub GetOrCreate<TSub>()
        where TSub : T, new()
    {
        if (!TryGet<TSub>(out var value))
            this[Cfg.GetTag(typeof(TSub)) ?? throw new ArgumentException($"{typeof(TSub).Name} has no tag")] = value = new();
        return value;
    }

    public bool TryGet<TSub>([MaybeNullWhen(false)] out TSub value)
        where TSub : T
    {
        value = Cfg.GetTag(typeof(TSub)) is { } tag && this.GetValueOrDefault(tag) is TSub found ? found : default;
        return value is not null;
    }

    /// <summary>The name of the class that contains T. Base classes are often just called "Base", so the outer name says more.</summary>
    public virtual string GetReadOnlyName() => typeof(T).ToString().Split('.', '+') is [.., var owner, _] ? owner : typeof(T).Name;

    public void OnBeforeSerialize()
    {
        EmptyLists();
        foreach (var value in Values.Where(value => value is not null))
            TryRun(value.ClassTag, () => Store(value));
    }

    public void OnAfterDeserialize()
    {
        Clear();
        // If the lists don't match, no text can be paired with its tag reliably, so the dictionary
        // stays empty.
        if (keys.Count != values.Count)
            Log.Error($"there are {keys.Count} keys and {values.Count} values after deserialization. "
                + "Make sure that both key and value types are serializable.");
        else if (Cfg.Types.Count == 0)
            Log.Error(TwGeneral.F("Found no Tagged Types derrived from {0} ", typeof(T)));
        else
            RestoreAll();
        EmptyLists();
    }

    object IStoredAsLists.TakeLists()
    {
        var lists = new { keys, values, modes };
        // Assigns new lists instead of clearing the old ones, which the returned object still
        // refers to.
        EmptyLists();
        return lists;
    }

    void IStoredAsLists.ReadMember(string name, JToken value, JsonSerializer serializer)
    {
        if (name == nameof(keys))
            keys = value.ToObject<List<string>>() ?? [];
        else if (name == nameof(values))
            values = value.ToObject<List<string>>() ?? [];
        else if (name == nameof(modes))
            modes = value.ToObject<List<SerializationMode>>() ?? [];
    }

    /// <summary>Stores or reads one entry. If this fails, it is logged, and the other entries aren't affected.</summary>
    private static void TryRun(string tag, Action step)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            Log.Exception(e, $"the entry \"{tag}\" is lost");
        }
    }

    private static T Restore(Type type, string text, SerializationMode mode)
    {
        if (mode == SerializationMode.Json)
            return (T)JsonConvert.DeserializeObject(text, type)!;
        // Decoding fills an existing object, so the class needs a parameterless constructor. A
        // class that isn't ICfg is logged and keeps its initial state.
        var made = (T)Activator.CreateInstance(type)!;
        if (made is ICfg decodable)
            decodable.Decode(new CfgData(text));
        else
            Log.Error(TwGeneral.F("{0} is not ICfg", type));
        return made;
    }

    private void EmptyLists() => (keys, values, modes) = ([], [], []);

    private void Store(T value)
    {
        // The text is made before any list grows: if encoding throws, TryRun logs it and the lists
        // keep equal lengths.
        values.Add(value is ICfg cfg ? cfg.Encode().ToString() : JsonConvert.SerializeObject(value));
        keys.Add(value.ClassTag);
        modes.Add(value is ICfg ? SerializationMode.ICfg : SerializationMode.Json);
    }

    private void RestoreAll()
    {
        // Add throws on a repeated tag, so the first entry stays and the later one is logged as
        // lost.
        foreach (var (place, tag) in keys.Index())
            TryRun(tag, () => Add(tag, Restore(ClassOf(tag), values[place], TwGeneral.TryGet(modes, place))));
    }

    /// <summary>
    /// Falls back to the first known class for an unknown tag, so Cfg.Types must not be empty;
    /// OnAfterDeserialize checks this before RestoreAll.
    /// </summary>
    private Type ClassOf(string tag)
    {
        if (Cfg.TaggedTypes.TryGetValue(tag, out var type))
            return type;
        Log.Error(TwGeneral.F(
            "Could not find a class derived from {0} for Tag {1}. Using Default ({2})", typeof(T).FullName, tag,
            TwGeneral.ToTaviStringType(Cfg.Types[0])));
        return Cfg.Types[0];
    }
}
