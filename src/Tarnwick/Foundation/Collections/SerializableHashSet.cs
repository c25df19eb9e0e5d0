using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tarnwick.Foundation.Collections;

/// <summary>
/// A set that configuration assets can hold, written as a record with one list. People who write one by hand may give the list
/// alone. What stands there twice counts once.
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

/// <summary>A set of an enumeration's members, read and written like an array of flags.</summary>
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
