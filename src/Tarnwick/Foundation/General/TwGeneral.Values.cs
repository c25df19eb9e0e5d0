using System.Diagnostics.CodeAnalysis;

namespace Tarnwick.Foundation.General;

public static partial class TwGeneral
{
    public static TValue? TryGet<TKey, TValue>(IReadOnlyDictionary<TKey, TValue>? dictionary, TKey? key) =>
        TryGet(dictionary, key, default);

    /// <summary>
    /// Returns the value of a key, or the given default if there is none. If the dictionary or the key is null, the type's default value is
    /// returned instead.
    /// </summary>
    public static TValue? TryGet<TKey, TValue>(IReadOnlyDictionary<TKey, TValue>? dictionary, TKey? key, TValue? defaultValue)
    {
        if (dictionary is null || key is null)
            return default;
        return dictionary.TryGetValue(key, out var value) ? value : defaultValue;
    }

    /// <summary>Returns the value of a key. If there is none, a new one is created and stored.</summary>
    public static TValue? GetOrCreate<TKey, TValue>(IDictionary<TKey, TValue>? dictionary, TKey? key)
        where TValue : new()
    {
        if (!CanHold(dictionary, key))
            return default;
        if (!dictionary.TryGetValue(key, out var value))
            dictionary[key] = value = new TValue();
        return value;
    }

    /// <summary>Returns the value of a key. If there is none, the given one is stored.</summary>
    public static TValue? GetOrSet<TKey, TValue>(IDictionary<TKey, TValue>? dictionary, TKey? key, TValue defaultVal)
    {
        if (!CanHold(dictionary, key))
            return default;
        if (!dictionary.TryGetValue(key, out var value))
            dictionary[key] = value = defaultVal;
        return value;
    }

    /// <summary>Whether a value is null or the default of its type, such as false, 0 or a colour with all channels 0.</summary>
    public static bool IsDefaultOrNull<T>([NotNullWhen(false)] T? value) =>
        value is null || (typeof(T).IsValueType && EqualityComparer<T>.Default.Equals(value, default));

    public static T ToEnum<T>(int value)
        where T : struct, Enum => (T)Enum.ToObject(typeof(T), value);

    private static bool CanHold<TKey, TValue>(
        [NotNullWhen(true)] IDictionary<TKey, TValue>? dictionary, [NotNullWhen(true)] TKey? key)
    {
        if (dictionary is not null && key is not null)
            return true;
        var state = dictionary is null ? "IS NULL" : "";
        Log.Error(F("Dictionary of {0}{1} {2} for key {3}", "TKey", "TValue", state, tavi.GetNameForInspector(key)));
        return false;
    }
}
