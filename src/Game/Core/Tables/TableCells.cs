using System.Globalization;

namespace Tovlin.Core.Tables;

/// <summary>Reads single values from cells that hold several. A value that can't be read is 0.</summary>
public static class TableCells
{
    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public static int Whole(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
