using System.Globalization;

namespace Tovlin.Core.Utils;

public static class StringExtensions
{
    /// <summary>Fills in "{0}", "{1}" and so on. Throws if the text needs more values than there are.</summary>
    public static string Format(this string format, params object?[] args) => string.Format(CultureInfo.CurrentCulture, format, args);

    public static int ParseInt(this string? text) => text.ToInt();

    public static float ParseFloat(this string? text) => text.ToFloat();

    public static double ParseDouble(this string? text) => text.ToDouble();

    public static bool ParseBool(this string? text) => bool.TryParse(text, out var value) && value;
}
