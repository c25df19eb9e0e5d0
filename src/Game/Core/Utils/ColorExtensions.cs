namespace Tovlin.Core.Utils;

public static class ColorExtensions
{
    /// <summary>"#RRGGBBAA", as it stands in a text's colour tag.</summary>
    public static string ToColorString(this Color color) => color.ToHex();
}
