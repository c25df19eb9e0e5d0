using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Tovlin.Core.Saving;

/// <summary>The members, keys and ids of a saved document, each with its place. Numbers and times don't count.</summary>
internal static partial class SavedNames
{
    public static IEnumerable<string> In(JToken token, string place = "") => token switch
    {
        JObject record => record.Properties().Where(member => member.Name != "$type").SelectMany(member => In(member, place)),
        JProperty member when $"{place}/{member.Name}" is var inner => In(member.Value, inner).Prepend(inner),
        JArray list => list.SelectMany(item => In(item, place)),
        JValue { Value: string { Length: > 0 } text } when !TimeOfDay().IsMatch(text) => [$"{place} \"{text}\""],
        _ => [],
    };

    [GeneratedRegex(@"\d\d:\d\d:\d\d")]
    private static partial Regex TimeOfDay();
}
