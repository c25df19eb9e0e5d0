using System.Globalization;
using System.Numerics;

namespace Tovlin.Core.Utils;

/// <summary>Short texts for large numbers, with two decimals: 1.50K, 3M.</summary>
public static class StringFormatterUtils
{
    /// <param name="saveSign">Has no effect: a negative number always has its minus.</param>
    public static string PrettifyNumber(double num, bool saveSign = false) => Shorten(num, "0.00");

    /// <summary>Shortens a number. Shortened negative numbers have no decimals and are rounded towards zero.</summary>
    internal static string Shorten<T>(T num, string decimals)
        where T : IFloatingPoint<T>
    {
        var (thousand, million) = (T.CreateChecked(1000), T.CreateChecked(1_000_000));
        if (T.Abs(num) < thousand)
            return num.ToString(null, CultureInfo.InvariantCulture);
        var (unit, letter) = T.Abs(num) >= million ? (million, "M") : (thousand, "K");
        var (scaled, format) = num % unit > T.Zero ? (num / unit, decimals) : (T.Ceiling(num / unit), null);
        return scaled.ToString(format, CultureInfo.InvariantCulture) + letter;
    }
}

/// <summary>Short texts for large numbers, with one decimal: 1.5K.</summary>
public static class StringFormatter
{
    public static string PrettifyNumber(float num) => StringFormatterUtils.Shorten(num, "0.0");
}
