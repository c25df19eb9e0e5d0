using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Core.Tables.Sheets;

/// <summary>
/// Turns a page of a spreadsheet into the table that the game reads. Columns marked by "*" are members; the others are notes.
/// A row that begins with "*" goes on with the record above. What follows a "$" in the name of a column says how its cells are
/// read: "TV" as type:value pairs, "JSON" as written, any other word as a member of the records in a list of that name.
/// </summary>
public static class SheetConverter
{
    private const char Mark = '*';

    public static string ToJson(CsvReader page)
    {
        var records = new List<JObject>();
        foreach (var row in page.Rows)
        {
            var first = row.Count > 0 ? row.GetAt(0).Value : "";
            if (first.Length == 0)
                continue;
            if (!first.StartsWith(Mark) || records.Count == 0)
                records.Add([]);
            AddRow(records[^1], row);
        }

        return new JArray(records).ToString(Formatting.Indented);
    }

    private static void AddRow(JObject record, OrderedDictionary<string, string> row)
    {
        // One row gives each list at most one record.
        var parts = new Dictionary<string, JObject>();
        foreach (var (column, text) in row)
        {
            if (!column.StartsWith(Mark) || text is "" or "*")
                continue;
            var words = column[1..].Split('$', StringSplitOptions.TrimEntries);
            var (member, rule) = (words[0], words.TryGet(1, ""));
            if (rule is "" or "JSON")
                record[member] = Value(member, text, rule);
            else if (rule == "TV")
                record[member] = TypedValues(text);
            else
                PartOf(record, rule, parts)[member] = text;
        }
    }

    private static JObject PartOf(JObject record, string list, Dictionary<string, JObject> parts)
    {
        if (parts.TryGetValue(list, out var part))
            return part;
        if (record[list] is not JArray array)
            record[list] = array = [];
        array.Add(parts[list] = part = []);
        return part;
    }

    private static JToken Value(string member, string text, string rule)
    {
        if (text[0] is not ('[' or '{') && rule.Length == 0)
            return text;
        try
        {
            return JToken.Parse(text);
        }
        catch (JsonException) when (text[0] == '{' && rule.Length == 0)
        {
            return text;
        }
        catch (JsonException e)
        {
            throw new FormatException($"IN ARRAY:\nKEY: {member}\nVALUE: {text}", e);
        }
    }

    private static JArray TypedValues(string text) => new(text.Split(';', StringSplitOptions.TrimEntries).Select(piece =>
        piece.Split(':', 2, StringSplitOptions.TrimEntries) is [var type, var value]
            ? new JObject { ["Type"] = type, ["Value"] = value }
            : throw new FormatException($"CsvRewardParser Error. {piece} can't splitted")));
}
