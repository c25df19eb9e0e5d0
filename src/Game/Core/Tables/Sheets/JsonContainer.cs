using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tovlin.Core.Tables.Sheets;

/// <summary>Builds one record of a table from its rows.</summary>
public sealed class JsonContainer
{
    /// <summary>The records inside lists. Each row gives each list at most one record, wherever the list began.</summary>
    private readonly Dictionary<(string List, int Row), JObject> _parts = [];

    public JObject Result { get; } = [];

    /// <summary>Adds a member. Lists and records are read as JSON; everything else stays a text, numbers included.</summary>
    public void Add(string key, string value)
    {
        if (value.StartsWith('['))
            AddArray(key, value);
        else if (!value.StartsWith('{') || !TryAddObject(key, value))
            Result[key] = value;
    }

    /// <summary>Adds a member to a record inside a list.</summary>
    /// <param name="index">The row of the cell, counted from the first row of this record.</param>
    public void AddComplexObject(string arrayName, string key, string value, int index)
    {
        var part = PartOf(arrayName, index);
        if (part.First is { } first)
            first.AddAfterSelf(new JProperty(key, value));
        else
            part.Add(key, value);
    }

    private JObject PartOf(string arrayName, int index)
    {
        if (_parts.TryGetValue((arrayName, index), out var known))
            return known;
        Result.TryAdd(arrayName, new JArray());
        var list = (JArray)Result[arrayName]!;
        if (index >= list.Count || list[index] is not JObject part)
            list.Add(part = []);
        return _parts[(arrayName, index)] = part;
    }

    private void AddArray(string key, string value)
    {
        try
        {
            Result.Add(key, JArray.Parse(value));
        }
        catch (Exception e) when (e is JsonException or ArgumentException)
        {
            throw new FormatException($"IN ARRAY:\nKEY: {key}\nVALUE: {value}", e);
        }
    }

    private bool TryAddObject(string key, string value)
    {
        try
        {
            Result.Add(key, JObject.Parse(value));
            return true;
        }
        catch (JsonException)
        {
            // A text can begin with a brace, too: "{age} * 2".
            return false;
        }
    }
}
