using System.Globalization;

namespace Tovlin.Core.Tables;

/// <summary>Reads single values out of the texts that tables write into one cell.</summary>
public static class TableCells
{
    /// <summary>The number that the text holds, or 0.</summary>
    public static float Number(string text) => float.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
