using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Core.Tables;

/// <summary>One entry of a table of settings: a name, and a value of any kind.</summary>
public sealed class GeneralSettingPrototype : IId
{
    public string ID { get; set; } = "";

    public object? Value;

    /// <summary>The value as the type that is asked for; one that doesn't fit is logged and gives the default.</summary>
    public T? GetValue<T>()
    {
        try
        {
            // Lists and records may also be written as texts.
            var value = Value is string text && text is ['{' or '[', ..] ? JToken.Parse(text) : JToken.FromObject(Value ?? "");
            return value.ToObject<T>(JsonSerializer.Create(TableJson.Settings));
        }
        catch (Exception e) when (e is JsonException or FormatException or OverflowException or InvalidCastException or ArgumentException)
        {
            Log.Exception(e, $"reading the setting {ID} as {typeof(T).Name}");
            return default;
        }
    }

    public T[]? GetArray<T>() => GetValue<T[]>();
}

public static class IdExtension
{
    public static T? GetBuyId<T>(this IEnumerable<T>? records, string id)
        where T : class, IId => records?.FirstOrDefault(record => record.ID == id);

    /// <summary>The records with these ids, in their own order; one that is named twice comes twice.</summary>
    public static List<T> SelectBy<T>(this IEnumerable<T> records, List<string> ids)
        where T : IId => [.. records.Join(ids, record => record.ID, id => id, (record, _) => record)];

    public static List<T> SelectWhereNotInList<T>(this IEnumerable<T> records, List<string> ids)
        where T : IId => [.. records.Where(record => !ids.Contains(record.ID))];
}
