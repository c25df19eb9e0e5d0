namespace Tarnwick.Foundation.Collections;

/// <summary>A dictionary whose keys are the members of an enum. Its developer page lists all members, even those without a value.</summary>
public partial class SerializableDictionary_ForEnum<TKey, TValue> : SerializableDictionary<TKey, TValue>
    where TKey : struct, Enum
    where TValue : new()
{
    /// <summary>Sets a new value for the key and replaces an existing one.</summary>
    public virtual void Create(TKey key) => this[key] = new TValue();
}
