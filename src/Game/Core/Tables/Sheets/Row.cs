namespace Tovlin.Core.Tables.Sheets;

/// <summary>A row of a page: its cells in the order of the columns. It may lack the last ones.</summary>
public sealed class Row
{
    public OrderedDictionary<string, string> data { get; } = [];

    /// <summary>All rows of its page; null without a page.</summary>
    public IReadOnlyList<Row>? table { get; internal set; }

    /// <summary>The index of this row in its page; -1 without a page.</summary>
    public int index { get; internal set; } = -1;

    public Row? next => table.TryGet(index + 1);

    public Row? prev => table.TryGet(index - 1);

    public IReadOnlyList<string> Keys => data.Keys;

    public int Count => data.Count;

    public int Length => Count;

    public string? this[int position] => TwGeneral.TryGet(data.Values, position);

    public string? this[string column] => data.GetValueOrDefault(column);

    /// <summary>Whether the cell exists and isn't empty.</summary>
    public bool has(string column) => this[column].IsValid();

    public string AtOrDefault(string column, string defaultValue) => has(column) ? data[column] : defaultValue;

    /// <summary>The cell as a member of an enumeration. Throws if no member has its name.</summary>
    public T EnumOrDefault<T>(string column, T defaultValue)
        where T : struct, Enum => has(column) ? Enum.Parse<T>(data[column]) : defaultValue;

    /// <summary>The cell, or the nearest one above it that is filled.</summary>
    public string GetLast(string column)
    {
        for (var row = this; row is not null; row = row.prev)
        {
            if (row.has(column))
                return row.data[column];
        }

        throw new FormatException($"{column} not found; at[{index}]");
    }
}

/// <summary>A place on a page, which may lie outside of it.</summary>
/// <param name="x">The row.</param>
/// <param name="y">The column.</param>
public sealed record CsvCell(int x, int y, IReadOnlyList<Row>? table)
{
    public bool IsAttribute => table.TryGet(x)?.Keys.TryGet(y)?.StartsWith("Attr", StringComparison.InvariantCultureIgnoreCase) == true;

    public bool hasValue => GetValue().Length > 0;

    public CsvCell GetOffset(int deltaX, int deltaY) => new(x + deltaX, y + deltaY, table);

    public string GetValue() => table.TryGet(x)?[y] ?? "";
}
