using System.Globalization;

namespace Tovlin.Core.Utils;

/// <summary>A currency, and how its prices are written.</summary>
public sealed record DisplayCurrency(string Name, double UniversalExchangeRate, string CurrencySign, bool SignPlacedOnLeft)
{
    public override string ToString() => CurrencySign;

    public string CreatePriceString(double value, bool separateWithEndl, string separator, bool useDecimalFormat)
    {
        var amount = NumberMinifier.PrettyAbbreviatedValue(value, separateWithEndl, separator, useDecimalFormat, 2);
        return SignPlacedOnLeft ? $"{CurrencySign} {amount}" : $"{amount} {CurrencySign}";
    }

    /// <summary>The amount with the sign, and the letters behind it if there are any, as separate texts for labels of two sizes.</summary>
    public string[] CreatePriceStringSeparated(double value)
    {
        var parts = NumberMinifier.PrettyAbbreviatedValue(value, false, "|", true, 2).Split('|');
        parts[0] = SignPlacedOnLeft ? CurrencySign + parts[0] : parts[0] + CurrencySign;
        return parts;
    }
}

public static class Currencies
{
    public static readonly DisplayCurrency Dollar = new("Dollars", 1, "$", true);
    public static readonly DisplayCurrency RON = new("Lei", 4.52, "RON", false);
    public static readonly DisplayCurrency Empty = new("Empty", 1, "", true);

    public static readonly IReadOnlyList<DisplayCurrency> All = [Dollar, RON];

    public static DisplayCurrency DefaultDisplayCurrency => Empty;

    public static DisplayCurrency GetFromString(string sign) =>
        All.FirstOrDefault(currency => currency.CurrencySign == sign) ?? DefaultDisplayCurrency;

    public static string Display(double value, bool separateWithEndl, string separator, bool useDecimalFormat) =>
        DefaultDisplayCurrency.CreatePriceString(value, separateWithEndl, separator, useDecimalFormat);
}

/// <summary>
/// Shortens prices with letters: 1.50K, 2M, then 3aa, 4ab. Amounts of the game's own money are written by <see cref="CurrencyUtils"/>.
/// </summary>
public static class NumberMinifier
{
    /// <summary>The letters for each third power of ten, from 3 to 999.</summary>
    public static IReadOnlyDictionary<int, string> Abbreviations { get; } = Enumerable.Range(1, 333).ToDictionary(n => 3 * n, Letters);

    /// <param name="value">The price. It isn't shortened below a thousand, or if it is negative.</param>
    /// <param name="endlOnWord">Whether the letters stand on a line of their own.</param>
    /// <param name="customSep">The text before the letters, if they don't.</param>
    /// <param name="useDecimals">Whether there are decimals.</param>
    /// <param name="decimalDigitsCount">How many decimals there are.</param>
    public static string PrettyAbbreviatedValue(double value, bool endlOnWord, string customSep, bool useDecimals, int decimalDigitsCount)
    {
        var digits = useDecimals ? decimalDigitsCount : 0;
        if (!double.IsFinite(value) || value < 1000)
            return Written(value, digits);

        var thousands = 1;
        while (value >= PowerOf(thousands + 1))
            thousands++;
        return Written(value / PowerOf(thousands), digits) + (endlOnWord ? "\r\n" : customSep) + Abbreviations[3 * thousands];
    }

    /// <summary>Writes the number. Halves are rounded away from zero, which the format alone doesn't do.</summary>
    private static string Written(double value, int digits) =>
        Math.Round(value, digits, MidpointRounding.AwayFromZero).ToString($"F{digits}", CultureInfo.InvariantCulture);

    /// <summary>A power of a thousand. It is parsed from text, which is exact where multiplying isn't.</summary>
    private static double PowerOf(int thousands) => double.Parse($"1e{3 * thousands}", CultureInfo.InvariantCulture);

    private static string Letters(int thousands) => thousands switch
    {
        1 => "K",
        2 => "M",
        3 => "B",
        _ => $"{(char)('a' + (thousands - 4) / 26)}{(char)('a' + (thousands - 4) % 26)}",
    };
}
