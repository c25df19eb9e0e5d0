using System.Globalization;
using System.Text;

namespace Tovlin.Core.Utils;

/// <summary>Amounts as the player reads them: 950, 1.5k, 3.4b.</summary>
public static class CurrencyUtils
{
    private static readonly string[] Suffixes = ["", "k", "m", "b", "t", "q"];

    private static readonly NumberFormatInfo Spaced = new() { NumberGroupSeparator = " ", NumberDecimalDigits = 0 };

    public static string ToReadableString(this double value, bool whole = true) => Display(value, 1, whole);

    public static string ToReadableString(this float value, bool whole = true) => Display(value, 1, whole);

    public static string ToReadableString(this int value, bool whole = true) => Display(value, 1, whole);

    /// <param name="value">The amount.</param>
    /// <param name="digitsAfterDecimal">Decimals of a shortened number.</param>
    /// <param name="whole">Whether amounts below a thousand are whole; otherwise they have one decimal.</param>
    public static string Display(double value, int digitsAfterDecimal = 1, bool whole = true)
    {
        var (suffix, number) = Shorten(Math.Abs(value), digitsAfterDecimal, whole);
        return (value < 0 ? "-" : "") + number.ToString(CultureInfo.CurrentCulture) + suffix;
    }

    /// <summary>A whole number, with its digits grouped as in the player's country.</summary>
    public static string ToStringWithThousandSeparator(this double value) => value.ToString("n0", CultureInfo.CurrentCulture);

    /// <summary>A whole number, with spaces between the groups of digits.</summary>
    public static string ToStringWithSeparator(this double value) => value.ToString("n", Spaced);

    /// <summary>Replaces digits by the pictures 0 to 9, and a dot by picture 10.</summary>
    public static string ToSpritedNumber(this string numberString)
    {
        var text = new StringBuilder();
        foreach (var c in numberString)
        {
            if (char.IsAsciiDigit(c))
                text.Append("<sprite=").Append(c).Append('>');
            else
                text.Append(c == '.' ? "<sprite=10>" : c);
        }

        return text.ToString();
    }

    /// <summary>How many characters stand before the dot of "12.5"; 0 for a text without exactly one dot.</summary>
    public static int GetWholeCount(this string number) => number.Split('.') is [var whole, _] ? whole.Length : 0;

    private static (string Suffix, double Number) Shorten(double amount, int digits, bool whole)
    {
        if (amount >= double.MaxValue)
            return ("∞", 1);
        if (amount < 1000)
            return ("", Math.Round(amount, whole ? 0 : 1));

        // Found by multiplying, because a logarithm is slightly too small for some exact powers.
        var (power, unit) = (0, 1.0);
        while (amount >= unit * 1000)
            (power, unit) = (power + 1, unit * 1000);
        var suffix = power is > 0 and < 6 ? Suffixes[power] : $"e{3 * power}";
        return (suffix, Math.Round(amount / unit, digits));
    }
}
