using System.Text.RegularExpressions;

namespace Tovlin.Core.Utils;

/// <summary>Reads the lists that tables write into one cell: "[1, 2; 3]" and "[a:1, b:2]".</summary>
public static partial class RegexExtensions
{
    /// <summary>The values of a list cell, each converted by the callback.</summary>
    public static List<T> ToVList<T>(this string? str, Func<string, T> cbCreate)
    {
        var list = new List<T>();
        ParseList(str, value => list.Add(cbCreate(value)));
        return list;
    }

    /// <summary>The pairs of a list cell, each converted by the callback.</summary>
    public static List<T> ToKVList<T>(this string? str, Func<string, string, T> cbCreate)
    {
        var list = new List<T>();
        ParseKVList(str, (key, value) => list.Add(cbCreate(key, value)));
        return list;
    }

    /// <summary>Calls back for each value. Commas, semicolons and spaces separate the values.</summary>
    public static void ParseList(this string? text, Action<string> onValue)
    {
        foreach (Match match in Values().Matches(text ?? ""))
            onValue(match.Groups["value"].Value);
    }

    /// <summary>Calls back for each pair. Only commas separate the pairs, and pieces that are no pairs are left out.</summary>
    public static void ParseKVList(this string? text, Action<string, string> onPair)
    {
        foreach (Match match in Pairs().Matches(text ?? ""))
            onPair(match.Groups["key"].Value, match.Groups["value"].Value);
    }

    /// <summary>Splits a single "key:value". The value is null if there is no colon.</summary>
    public static void ParseKV(this string text, Action<string, string?> onPair)
    {
        var parts = text.Split(':');
        onPair(parts[0], parts.TryGet(1));
    }

    [GeneratedRegex(@"\[?(?<value>[^,;\s\[\]]+)[,;\s\]]*?")]
    private static partial Regex Values();

    [GeneratedRegex(@"(?:\[)?\s*(?<key>[^,\s]+)\s*:\s*(?<value>[^,\]\s]+)\s*(?:\]|,|$)")]
    private static partial Regex Pairs();
}
