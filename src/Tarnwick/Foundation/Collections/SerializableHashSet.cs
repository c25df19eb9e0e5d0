using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tarnwick.Foundation.Collections;

/// <summary>
/// A set for configuration assets, stored as an object with one list. In files written by hand, the list alone works too. Repeated values
/// count once.
/// </summary>
[JsonConverter(typeof(StoredAsListsConverter))]
public partial class SerializableHashSet<T> : HashSet<T>, IStoredAsLists
{
    private List<T> _values = [];

    public bool IsReadOnly => false;

    public virtual void OnBeforeSerialize() => _values = [.. this];

    public virtual void OnAfterDeserialize()
    {
        Clear();
        UnionWith(_values);
    }

    object IStoredAsLists.TakeLists() => new { _values };

    void IStoredAsLists.ReadMember(string name, JToken value, JsonSerializer serializer)
    {
        if (name is nameof(_values) or "")
            _values = value.ToObject<List<T>>(serializer) ?? [];
    }
}

/// <summary>A set of enum members that can be used like an array of flags.</summary>
public partial class SerializableHashSetForEnum<T> : SerializableHashSet<T>
    where T : struct, Enum
{
    public bool this[T member]
    {
        get => Contains(member);
        set
        {
            if (value)
                Add(member);
            else
                Remove(member);
        }
    }
}
