using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Tovlin.Core.Saving;

/// <summary>Finds the names in a saved document, each with its place. Numbers and times are left out.</summary>
internal static partial class SavedNames
{
    private const string TypeMember = "$type";

    /// <summary>The names of all members, and the keys of all maps.</summary>
    public static IEnumerable<string> In(JToken token, string place = "") => token switch
    {
        JObject record => Members(record).SelectMany(member => In(member, place)),
        JProperty member when $"{place}/{member.Name}" is var inner => In(member.Value, inner).Prepend(inner),
        JArray list => list.SelectMany(item => In(item, place)),
        _ => [],
    };

    /// <summary>All texts, and the keys of maps that have texts as keys.</summary>
    public static IEnumerable<(string Place, string Id)> IdsIn(JToken token, string place = "") => token switch
    {
        JObject map when IsMapByText(map) => Members(map).SelectMany(entry => IdsIn(entry, place).Prepend((place, entry.Name))),
        JObject record => Members(record).SelectMany(member => IdsIn(member, place)),
        JProperty member => IdsIn(member.Value, $"{place}/{member.Name}"),
        JArray list => list.SelectMany(item => IdsIn(item, place)),
        JValue { Value: string { Length: > 0 } text } when !TimeOfDay().IsMatch(text) => [(place, text)],
        _ => [],
    };

    private static IEnumerable<JProperty> Members(JObject record) => record.Properties().Where(member => member.Name != TypeMember);

    private static bool IsMapByText(JObject record) => ((string?)record[TypeMember])?.Contains("Dictionary`2[[System.String") == true;

    [GeneratedRegex(@"\d\d:\d\d:\d\d")]
    private static partial Regex TimeOfDay();
}
