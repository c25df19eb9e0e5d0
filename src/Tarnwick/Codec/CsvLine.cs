using System.Text;

namespace Tarnwick.Codec;

/// <summary>Reads a row of a spreadsheet in CSV format.</summary>
public static class CsvLine
{
    /// <summary>Splits a line into its cells. Commas between quotes don't separate cells; two quotes stand for one.</summary>
    public static List<string> Cells(string line)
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
