using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Monetization.IapOffers;

/// <summary>Reads a whole number from a cell of a table. Everything else, such as an empty cell, counts as 0.</summary>
public sealed class NullToZeroIntConverter : JsonConverter<int>
{
    public override int ReadJson(JsonReader reader, Type objectType, int existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        int.TryParse(JToken.Load(reader).ToString(), CultureInfo.InvariantCulture, out var number) ? number : 0;

    public override void WriteJson(JsonWriter writer, int value, JsonSerializer serializer) => writer.WriteValue(value);
}
