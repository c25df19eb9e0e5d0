/*
 * Compares two shorteners on the same numbers: fine keeps two decimals and rough one, and both
 * choose the letter before rounding, so 999,999 stays in thousands.
 */
namespace Tovlin.Game.Tests.Core;

public sealed class ShortNumberTests
{
    [Theory]
    [InlineData(-999, "-999", "-999")]
    [InlineData(1000, "1K", "1K")]
    [InlineData(1500, "1.50K", "1.5K")]
    [InlineData(999_999, "1000.00K", "1000.0K")]
    [InlineData(2_500_000, "2.50M", "2.5M")]
    [InlineData(-2_500_000, "-2M", "-2M")]
    public void Thousands_and_millions_are_shortened_with_letters(float number, string fine, string rough) =>
        Assert.Equal((fine, rough), (StringFormatterUtils.PrettifyNumber(number, saveSign: true), StringFormatter.PrettifyNumber(number)));
}
