/*
 * Reads an int member from a JSON number, a numeric text or an empty cell, and writes it back as a
 * number.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace Tovlin.Core.Tables;

/// <summary>Reads whole numbers. An empty cell is 0.</summary>
public sealed class EmptyStringToIntConverter : JsonConverter<int>
{
    /// <summary>
    /// Null and "" give 0 and "12" gives 12, while a text such as "2.5" throws a FormatException.
    /// </summary>
    public override int ReadJson(JsonReader reader, Type objectType, int existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        reader.TokenType == JsonToken.Null || reader.Value is ""
            ? 0
            : Convert.ToInt32(reader.Value ?? throw new JsonSerializationException("this is no number"), CultureInfo.InvariantCulture);

    public override void WriteJson(JsonWriter writer, int value, JsonSerializer serializer) => writer.WriteValue(value);
}
