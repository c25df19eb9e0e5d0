namespace Tarnwick.Foundation.Collections;

/// <summary>A dictionary by the members of an enumeration; its developer page lists them all, filled or not.</summary>
public partial class SerializableDictionary_ForEnum<TKey, TValue> : SerializableDictionary<TKey, TValue>
    where TKey : struct, Enum
    where TValue : new()
{
    /// <summary>Puts a new value under the key, in place of what was there.</summary>
    public virtual void Create(TKey key) => this[key] = new TValue();
}
