/*
 * Fixes the exact text that the number, countdown and price formatters return, mostly at the
 * values where the unit or the rounding changes. The formatters are called directly, without a
 * world, and do not share one set of rules: halves, negative numbers and unit letters are treated
 * differently from one to the next.
 */
namespace Tovlin.Game.Tests.Core;

public class NumberTextTests
{
    /// <summary>
    /// The unit is chosen before rounding, so 999.5 becomes 1000 without a letter and 999999
    /// becomes 1000k. Halves go to the even digit: 1250 is 1.25k and gives 1.2k. From 1e18 on an
    /// exponent replaces the letter.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(999, "999")]
    [InlineData(12.34, "12")]
    [InlineData(999.5, "1000")]
    [InlineData(1000, "1k")]
    [InlineData(1234, "1.2k")]
    [InlineData(1250, "1.2k")]
    [InlineData(1500, "1.5k")]
    [InlineData(9999, "10k")]
    [InlineData(999999, "1000k")]
    [InlineData(1e6, "1m")]
    [InlineData(2.5e6, "2.5m")]
    [InlineData(1e9, "1b")]
    [InlineData(3.4e9, "3.4b")]
    [InlineData(5e12, "5t")]
    [InlineData(7.25e15, "7.2q")]
    [InlineData(1e18, "1e18")]
    [InlineData(2.5e21, "2.5e21")]
    [InlineData(-1500, "-1.5k")]
    [InlineData(-0.04, "-0")]
    [InlineData(double.PositiveInfinity, "1∞")]
    [InlineData(double.NaN, "NaNe0")]
    public void Amounts_are_shortened(double value, string text) => Assert.Equal(text, value.ToReadableString());

    [Fact]
    public void Amounts_have_the_requested_decimals()
    {
        Assert.Equal("12.3", 12.34.ToReadableString(whole: false));
        Assert.Equal("1.23k", CurrencyUtils.Display(1234, 2));
        Assert.Equal("2k", CurrencyUtils.Display(1875, 0));
        Assert.Equal("1 234 568", 1234567.8.ToStringWithSeparator());
        Assert.Equal("<sprite=1>,<sprite=2><sprite=10><sprite=5>", "1,2.5".ToSpritedNumber());
        // Counts the digits before the point, but only if there is exactly one point; otherwise
        // the result is 0.
        Assert.Equal([2, 0, 0], new[] { "12.5", "125", "1.2.5" }.Select(CurrencyUtils.GetWholeCount));
    }

    /// <summary>
    /// The first two formats count total hours, so 273600 seconds are 76 hours. The third shows the
    /// two largest units: 76 hours are 3 days and 4 hours, hence 03:04.
    /// </summary>
    [Theory]
    [InlineData(-1, "00:00", "00:00", "00:00")]
    [InlineData(0, "00:00", "00:00", "00:00")]
    [InlineData(0.5, "00:00:00", "00:00", "00:00")]
    [InlineData(59, "00:00:59", "00:59", "00:59")]
    [InlineData(3599, "00:59:59", "59:59", "59:59")]
    [InlineData(3600, "01:00:00", "01:00:00", "01:00")]
    [InlineData(18420, "05:07:00", "05:07:00", "05:07")]
    [InlineData(273600, "76:00:00", "76:00:00", "03:04")]
    [InlineData(360000, "100:00:00", "100:00:00", "04:04")]
    public void Countdowns_are_formatted_in_three_ways(double seconds, string timer, string brief, string twoFields)
    {
        var span = TimeSpan.FromSeconds(seconds);
        Assert.Equal([timer, brief, twoFields], [span.ToTimer(), span.ToShortTimer(), span.ToTimerWithoutSymbol()]);
    }

    /// <summary>
    /// Negative prices are not shortened. After the single letters the pairs start with aa at 1e12
    /// and advance every three powers of ten: 1e90 is 26 steps further, which gives ba.
    /// </summary>
    [Theory]
    [InlineData(999, "999", "999.00")]
    [InlineData(-5000, "-5000", "-5000.00")]
    [InlineData(1500, "2K", "1.50K")]
    [InlineData(999999, "1000K", "1000.00K")]
    [InlineData(1e6, "1M", "1.00M")]
    [InlineData(2.5e12, "3aa", "2.50aa")]
    [InlineData(1e90, "1ba", "1.00ba")]
    [InlineData(double.MaxValue, "180du", "179.77du")]
    public void Prices_of_any_size_are_shortened_with_letters(double value, string whole, string decimals)
    {
        Assert.Equal(whole, NumberMinifier.PrettyAbbreviatedValue(value, false, "", false, 0));
        Assert.Equal(decimals, NumberMinifier.PrettyAbbreviatedValue(value, false, "", true, 2));
    }

    [Fact]
    public void The_currency_sign_is_on_the_right_side_of_the_number()
    {
        // The number with its sign and the unit letter come back as separate strings, so the sign
        // stays next to the number even when it follows it.
        Assert.Equal(["$1.50", "K"], Currencies.GetFromString("$").CreatePriceStringSeparated(1500));
        Assert.Equal(["1.50RON", "K"], Currencies.GetFromString("RON").CreatePriceStringSeparated(1500));
        Assert.Equal(" 2\r\nK", Currencies.GetFromString("?").CreatePriceString(1500, true, "", false));
    }
}
