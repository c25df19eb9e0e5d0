using System.Globalization;

namespace Tovlin.Core.Utils;

public static partial class Extensions
{
    public static bool IsWhole(this float value) => float.IsInteger(value);

    public static int ToMilliseconds(this float seconds) => seconds.ToMs();

    public static double Clamp01(this double value) => Math.Clamp(value, 0, 1);

    /// <summary>Fills a format like "{0:0.0} km" with one number.</summary>
    public static string Format(this double value, string format) => string.Format(CultureInfo.CurrentCulture, format, value);

    /// <summary>A random value around this one. It differs by at most this part of the value.</summary>
    public static double Spreaded(this double value, double spread) =>
        value + value * spread * (2 * RandomExtensions.Apart.NextDouble() - 1);

    /// <summary>The elements with commas between them, for logs.</summary>
    public static string AsString<T>(this IEnumerable<T>? array) => string.Join(",", array ?? []);

    /// <summary>One line for each entry, for logs.</summary>
    public static string AsString<TKey, TValue>(
        this IReadOnlyDictionary<TKey, TValue> dict, Func<TKey, string> keyToString, Func<TValue, string> valueToString) =>
        string.Concat(dict.Select(entry => $"{keyToString(entry.Key)} => {valueToString(entry.Value)}{Environment.NewLine}"));

    /// <summary>Returns the element that equals the searched one, or else the next larger one, or else the last.</summary>
    /// <param name="elements">Sorted, the smallest first.</param>
    /// <param name="search">What to look for.</param>
    /// <param name="comparer">The order of the list, when it isn't the natural one.</param>
    public static T? SearchIn<T>(this List<T>? elements, T search, IComparer<T>? comparer = null)
    {
        if (elements is null or { Count: 0 })
            return default;
        var index = elements.BinarySearch(search, comparer);
        return elements[Math.Min(index < 0 ? ~index : index, elements.Count - 1)];
    }
}
