using System.Collections;

namespace Tovlin.Core.Tables.Sheets;

/// <summary>A page of a spreadsheet: rows of cells by the names of their columns.</summary>
public sealed class CsvReader : IEnumerable<Row>
{
    /// <summary>Spreadsheets count their rows from 1, and the first one is the header.</summary>
    private const int FirstRealRow = 2;

    private readonly List<string> _columns = [];
    private readonly List<Row> _rows = [];

    public CsvReader(string path)
        : this(File.ReadAllLines(path), path)
    {
    }

    /// <param name="name">The name of the page in the log.</param>
    public CsvReader(IReadOnlyList<string> lines, string name)
    {
        if (lines is not [var header, ..])
            return;
        Log.Info($"{name} Header: {header}");
        _columns.AddRange(header.Split(',', StringSplitOptions.TrimEntries));
        foreach (var line in lines.Skip(1))
            _rows.Add(ReadRow(line));
    }

    public int rowCount => _rows.Count;

    public int colCount => _columns.Count;

    public IReadOnlyList<string> GetColumns() => _columns;

    public Row atRow(int position) => _rows[position];

    /// <summary>The first row with that text in that column.</summary>
    public Row? atRow(string column, string text) => _rows.Find(row => row.has(column) && row[column] == text);

    /// <summary>The row with this number in the spreadsheet.</summary>
    public Row AtRealRow(int number) => atRow(number - FirstRealRow);

    public List<string?> Column(string name) => _rows.ConvertAll(row => row[name]);

    public IEnumerator<Row> GetEnumerator() => _rows.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private Row ReadRow(string line)
    {
        var row = new Row { table = _rows, index = _rows.Count };
        foreach (var (column, cell) in _columns.Zip(CsvLine.Cells(line)))
            row.data[column] = cell.Replace("\\n", "\n");
        return row;
    }
}
