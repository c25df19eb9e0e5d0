namespace Tovlin.Core.Utils;

public static class ColorExtensions
{
    /// <summary>The colour as "#RRGGBBAA", for the colour tag of a text.</summary>
    public static string ToColorString(this Color color) => color.ToHex();
}
