using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Core.Tables;

/// <summary>One entry of a table of settings: a name, and a value of any kind.</summary>
public sealed class GeneralSettingPrototype : IId
{
    public string ID { get; set; } = "";

    public object? Value;

    private string ValueText => Convert.ToString(Value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>Reads the value as JSON. A value that isn't of this type, like a plain word, is logged and gives the default.</summary>
    public T? GetValue<T>()
    {
        try
        {
            return JsonConvert.DeserializeObject<T>(ValueText);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"reading the setting {ID} as {typeof(T).Name}");
            return default;
        }
    }

    /// <summary>Reads a list of plain values. Anything else is logged, and gives null unless it is a sequence of T already.</summary>
    public T[]? GetArray<T>()
    {
        try
        {
            return [.. JArray.Parse(ValueText).Select(element => element.Value<T>()!)];
        }
        catch (Exception e)
        {
            Log.Error(e.Message);
            return (Value as IEnumerable<T>)?.ToArray();
        }
    }
}

public static class IdExtension
{
    public static T? GetBuyId<T>(this IEnumerable<T>? records, string id)
        where T : class, IId => records?.FirstOrDefault(record => record.ID == id);

    /// <summary>The records with these ids, in the order of the records. An id that is given twice gives its record twice.</summary>
    public static List<T> SelectBy<T>(this IEnumerable<T> records, List<string> ids)
        where T : IId => [.. records.Join(ids, record => record.ID, id => id, (record, _) => record)];

    public static List<T> SelectWhereNotInList<T>(this IEnumerable<T> records, List<string> ids)
        where T : IId => [.. records.Where(record => !ids.Contains(record.ID))];
}
