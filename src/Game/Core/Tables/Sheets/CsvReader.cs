using System.Text;

namespace Tovlin.Core.Tables.Sheets;

/// <summary>A page of a spreadsheet: rows of cells by the names of their columns.</summary>
public sealed class CsvReader
{
    public CsvReader(string text)
    {
        using var lines = new StringReader(text);
        Columns = [.. (lines.ReadLine() ?? "").Split(',').Select(name => name.Trim())];
        while (lines.ReadLine() is { } line)
            Rows.Add(ReadRow(line));
    }

    public IReadOnlyList<string> Columns { get; }

    /// <summary>The cells of each row stand in the order of the columns. A row may lack the last ones.</summary>
    public List<OrderedDictionary<string, string>> Rows { get; } = [];

    private OrderedDictionary<string, string> ReadRow(string line)
    {
        var row = new OrderedDictionary<string, string>();
        foreach (var (column, cell) in Columns.Zip(Cells(line)))
            row[column] = cell.Replace("\\n", "\n");
        return row;
    }

    /// <summary>Commas part the cells, except between quotes; two quotes stand for one.</summary>
    private static List<string> Cells(string line)
    {
        var cells = new List<string>();
        var cell = new StringBuilder();
        var isQuoted = false;
        for (var i = 0; i < line.Length; i++)
        {
            var c = line[i];
            if (c == ',' && !isQuoted)
            {
                cells.Add(cell.ToString().Trim());
                cell.Clear();
            }
            else if (c != '"')
            {
                cell.Append(c);
            }
            else if (i + 1 < line.Length && line[i + 1] == '"')
            {
                cell.Append(line[++i]);
            }
            else
            {
                isQuoted = !isQuoted;
            }
        }

        cells.Add(cell.ToString());
        return cells;
    }
}
