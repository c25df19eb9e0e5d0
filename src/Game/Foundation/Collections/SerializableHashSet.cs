namespace Tovlin.Foundation.Collections;

/// <summary>A set that configuration assets can hold; in a file it is a list, and what stands there twice counts once.</summary>
public partial class SerializableHashSet<T> : HashSet<T>;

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
