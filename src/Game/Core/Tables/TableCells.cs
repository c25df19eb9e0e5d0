using System.Globalization;

namespace Tovlin.Core.Tables;

/// <summary>Reads single values out of the texts that tables write into one cell. What can't be read is 0.</summary>
public static class TableCells
{
    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public static int Whole(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
