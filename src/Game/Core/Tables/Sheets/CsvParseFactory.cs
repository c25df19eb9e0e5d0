using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Core.Tables.Sheets;

/// <summary>Turns the text of a cell into JSON.</summary>
public interface IParser
{
    string Parse(string value);
}

/// <summary>The ways to read a cell, by the names that columns give them.</summary>
public sealed class CsvParseFactory
{
    public const string TypeValueRule = "TV";
    public const string JsonRule = "JSON";

    private readonly IParser _defaultParser = new CsvDefaultParser();

    private readonly Dictionary<string, IParser> _parsers = new()
    {
        [TypeValueRule] = new CsvBaseCollectionParser(),
        [JsonRule] = new CsvJsonObjectParser(),
    };

    public string Parse(string parserName, string? value) => value.IsValid() ? GetParser(parserName).Parse(value) : "\"\"";

    public IParser GetParser(string parserName) => _parsers.GetValueOrDefault(parserName, _defaultParser);

    public bool HaveParser(string parserName) => _parsers.ContainsKey(parserName);
}

/// <summary>Keeps a list as it is written, and turns anything else into a text.</summary>
public sealed class CsvDefaultParser : IParser
{
    public string Parse(string value) => value.Contains('[') ? value : CSVParseUtils.WrapToQuotes(value);
}

/// <summary>Turns "Money:10;Star:1" into a list of types with their values.</summary>
public sealed class CsvBaseCollectionParser : IParser
{
    public string Parse(string value) =>
        JsonConvert.SerializeObject(value.Split(';', StringSplitOptions.TrimEntries).Select(Pair).ToList());

    private static TypedValue Pair(string piece) => piece.Split(':', 2, StringSplitOptions.TrimEntries) is [var type, var value]
        ? new(type, value)
        : throw new ArgumentException($"CsvRewardParser Error. {piece} can't splitted");

    private sealed record TypedValue(string Type, string Value);
}

/// <summary>Reads a list or a record.</summary>
public sealed class CsvJsonObjectParser : IParser
{
    public string Parse(string value) => (value.StartsWith('[') ? (JToken)JArray.Parse(value) : JObject.Parse(value)).ToString();
}

/// <summary>Reads one record.</summary>
public sealed class CsvColumnsJsonObjectParser : IParser
{
    public string Parse(string value) => JObject.Parse(value).ToString();
}

/// <summary>Puts pieces of JSON together. Nothing is escaped.</summary>
public static class CSVParseUtils
{
    public static string WrapToQuotes(string text) => $"\"{text}\"";

    public static string WrapToJsonPair(string key, string value) => $"{WrapToQuotes(key)}:{WrapToQuotes(value)}";

    public static string WrapToSquareBracket(params IEnumerable<string> texts) => $"[{string.Join(',', texts)}]";

    public static string WrapToCurlyBracket(params IEnumerable<string> texts) => $"{{{string.Join(',', texts)}}}";
}
