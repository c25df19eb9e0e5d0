using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Core.Tables.Sheets;

/// <content>
/// Turns a page into the table that the game reads. Columns marked by "*" are members; the others are notes. A row that begins
/// with "*" goes on with the record above. What follows a "$" in the name of a column says how its cells are read: "TV" as
/// type:value pairs, "JSON" as written, any other word as a member of the records in a list of that name.
/// </content>
public static partial class DownloaderFromGoogle
{
    private const char _specialSymbol = '*';

    private static readonly CsvParseFactory _csvParseFactory = new();

    public static string ToJson(CsvReader page)
    {
        var records = new List<JsonContainer>();
        var continuation = 0;
        foreach (var row in page)
        {
            if (row[0] is not { Length: > 0 } first)
                continue;
            continuation = first[0] == _specialSymbol ? continuation + 1 : 0;
            if (continuation == 0 || records.Count == 0)
                records.Add(new());
            foreach (var (column, text) in row.data)
                AddCell(records[^1], column, text, continuation);
        }

        return new JArray(records.Select(record => record.Result)).ToString(Formatting.Indented);
    }

    private static void AddCell(JsonContainer record, string column, string text, int continuation)
    {
        if (!column.StartsWith(_specialSymbol) || text is [] or [_specialSymbol])
            return;
        var words = column[1..].Split('$', StringSplitOptions.TrimEntries);
        var (member, rule) = (words[0], words.TryGet(1, ""));
        if (rule.Length == 0)
            record.Add(member, text);
        else if (_csvParseFactory.HaveParser(rule))
            record.Add(member, _csvParseFactory.Parse(rule, text));
        else
            record.AddComplexObject(rule, member, text, continuation);
    }
}
