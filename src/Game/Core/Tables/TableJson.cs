using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Core.Tables;

/// <summary>
/// Reads all tables in the same way: numbers and flags may be written as texts, unknown members are ignored, null leaves a member at its
/// default. If a cell can't be read, the error names its table, record and member.
/// </summary>
public static class TableJson
{
    public static JsonSerializerSettings Settings { get; } = new()
    {
        NullValueHandling = NullValueHandling.Ignore,
        MissingMemberHandling = MissingMemberHandling.Ignore,
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        DateParseHandling = DateParseHandling.None,
        TypeNameHandling = TypeNameHandling.None,
        Culture = CultureInfo.InvariantCulture,
        Converters = { new NumberFromTextConverter(), new FlagFromTextConverter() },
    };

    /// <summary>The records of a table in file order; null for the literal null.</summary>
    public static List<T>? ReadList<T>(string table, string text)
    {
        try
        {
            return JsonConvert.DeserializeObject<List<T>>(text, Settings);
        }
        catch (JsonException e)
        {
            throw new FormatException(Explain(table, text, e), e);
        }
    }

    /// <summary>Makes the error message. The path inside the document ("[3].Cost") becomes the record's id and the member.</summary>
    private static string Explain(string table, string text, JsonException error)
    {
        var path = error switch
        {
            JsonSerializationException e => e.Path,
            JsonReaderException e => e.Path,
            _ => null,
        };
        if (path is not { Length: > 2 } || path[0] != '[' || path.IndexOf(']') is var end && end < 2)
            return error.Message;

        var member = path[(end + 1)..].TrimStart('.');
        var where = member.Length > 0 ? $"member {member}" : "as a whole";
        return $"{table}, record {RecordName(text, path[1..end])}, {where}: {error.Message}";
    }

    private static string RecordName(string text, string index)
    {
        try
        {
            var record = JArray.Parse(text)[int.Parse(index, CultureInfo.InvariantCulture)] as JObject;
            var id = record?.GetValue("ID", StringComparison.OrdinalIgnoreCase)?.ToString();
            return id is { Length: > 0 } ? $"\"{id}\" ({index})" : index;
        }
        catch (JsonException)
        {
            return index;
        }
    }

    private static void ExpectPlainValue(JsonReader reader)
    {
        if (reader.TokenType is JsonToken.StartObject or JsonToken.StartArray)
            throw new JsonSerializationException("a record or list stands where one value belongs", reader.Path, 0, 0, null);
    }

    /// <summary>Reads numbers that are written as texts. An empty cell is 0, and a whole number may have a fraction of zero.</summary>
    private sealed class NumberFromTextConverter : JsonConverter
    {
        public override bool CanWrite => false;

        public override bool CanConvert(Type objectType) =>
            Type.GetTypeCode(objectType) is >= TypeCode.SByte and <= TypeCode.Decimal && !objectType.IsEnum;

        public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
        {
            ExpectPlainValue(reader);
            if (reader.Value is null or "")
                return Convert.ChangeType(0, objectType, CultureInfo.InvariantCulture);
            try
            {
                return Convert.ChangeType(
                    reader.Value is string text ? Number(text) : reader.Value, objectType, CultureInfo.InvariantCulture);
            }
            catch (Exception e) when (e is OverflowException or InvalidCastException or FormatException)
            {
                throw new JsonSerializationException($"{reader.Value} is no {objectType.Name}", reader.Path, 0, 0, e);
            }
        }

        /// <summary>A decimal if the number fits into one, so that "0.1" stays exactly 0.1 until it is converted.</summary>
        private static object Number(string text) =>
            decimal.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var exact)
                ? exact
                : double.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
    }

    private sealed class FlagFromTextConverter : JsonConverter<bool>
    {
        public override bool CanWrite => false;

        public override bool ReadJson(
            JsonReader reader, Type objectType, bool existingValue, bool hasExistingValue, JsonSerializer serializer)
        {
            ExpectPlainValue(reader);
            return reader.Value switch
            {
                bool flag => flag,
                long number => number != 0,
                null or "" => false,
                string text when bool.TryParse(text, out var flag) => flag,
                "1" => true,
                "0" => false,
                var other => throw new JsonSerializationException($"\"{other}\" is neither true nor false", reader.Path, 0, 0, null),
            };
        }

        public override void WriteJson(JsonWriter writer, bool value, JsonSerializer serializer) => throw new NotSupportedException();
    }
}
