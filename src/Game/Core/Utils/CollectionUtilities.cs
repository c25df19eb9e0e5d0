using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;

namespace Tovlin.Core.Utils;

/// <summary>
/// Helpers for lists, searches and log lines. Some have the same names as methods of <see cref="TwGeneral"/>, which are called with their
/// class name. Comments here tell the differences.
/// </summary>
public static class CollectionUtilities
{
    /// <summary>Rounds to decimals, halves to the even neighbour.</summary>
    public static float RoundTo(this float value, int digits) => TwGeneral.RoundTo(value, digits);

    public static float RoundTo6Dec(this float value) => MathF.Round(value * 1000000) * 0.000001f;

    public static string ReplaceLastOccurrence(this string source, string find, string replace)
    {
        var place = source.LastIndexOf(find, StringComparison.Ordinal);
        return place < 0 ? source : source.Remove(place, find.Length).Insert(place, replace);
    }

    public static int ToIntFromTextSafe(this string? text, int defaultReturn) => text.AsInt(defaultReturn);

    public static int CharToInt(this char c) => TwGeneral.CharToInt(c);

    public static string? FirstLine(this string text) => TwGeneral.FirstLine(text);

    /// <summary>The part after the last dot or plus; the whole name if that part is shorter than four letters.</summary>
    public static string SimplifyTypeName(this string name)
    {
        var mark = name.LastIndexOfAny(['.', '+']);
        return name.Length - mark > 4 ? name[(mark + 1)..] : name;
    }

    public static string ToTaviStringType(this Type type) => SimplifyTypeName(type.FullName ?? type.Name);

    public static string SimplifyDirectory(this string path) => TwGeneral.SimplifyDirectory(path);

    public static string ToElipsisString(this string? text, int maxLength) => TwGeneral.ToElipsisString(text, maxLength);

    public static bool SameAs(this string? a, string? b) => TwGeneral.SameAs(a, b);

    /// <summary>Whether this pattern is found in the other text. A malformed pattern throws.</summary>
    public static bool IsSubstringOf(this string text, string biggerText, RegexOptions options = RegexOptions.None) =>
        Regex.IsMatch(biggerText, text, options);

    /// <summary>Whether every word of a search is found in the name. A single word is found in capitals and small letters alike.</summary>
    public static bool AreSubstringsOf(this string search, string name, RegexOptions options = RegexOptions.None) =>
        search.Contains(' ') ? search.Split(' ').All(word => word.IsSubstringOf(name, options)) : search.IsIncludedIn(name);

    /// <summary>Whether this pattern is found in the other text, in capitals and small letters alike.</summary>
    public static bool IsIncludedIn(this string sub, string big) => sub.IsSubstringOf(big, RegexOptions.IgnoreCase);

    public static string RemoveFirst(this string text, int count) => text[count..];

    /// <summary>How many letters must be added, taken away or changed to make one text of the other.</summary>
    public static int LevenshteinDistance(this string? s, string? t) => TwGeneral.LevenshteinDistance(s, t);

    public static int FindMostSimilarFrom(this string? s, string?[] candidates) => TwGeneral.FindMostSimilarFrom(s, candidates);

    public static bool IsDefaultOrNull<T>([NotNullWhen(false)] this T? obj) => EqualityComparer<T>.Default.Equals(obj, default);

    public static T MoveFirstToLast<T>(this List<T> list) => TwGeneral.MoveFirstToLast(list);

    /// <summary>Removes elements from the front until no more than <paramref name="length"/> are left.</summary>
    public static void SetMaximumLength<T>(this List<T> list, int length) => TwGeneral.SetMaximumLength(list, length);
}
