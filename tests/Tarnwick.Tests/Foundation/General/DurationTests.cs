/*
 * Checks the texts that TwGeneral makes from tick counts and time spans, and the rich text tags it
 * writes for alpha, colour, bold and links. Each theory row passes through one formatter and is
 * compared as a whole text, so spelling and spacing count as well. xUnit creates a new instance
 * for each row, so the constructor sets the culture before every case.
 */
using System.Globalization;
using System.Text;

namespace Tarnwick.Tests.Foundation.General;

public class DurationTests
{
    /// <summary>
    /// The expected texts have a decimal point; under a culture with a decimal comma, 0.50 would
    /// come out differently.
    /// </summary>
    public DurationTests() => CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

    /// <summary>
    /// A tick is 100 ns, so 10,000 ticks are 1 ms. That is 0.001 s, yet the row expects 0.01 s, the
    /// smallest number shown for the larger unit.
    /// </summary>
    [Theory]
    [InlineData(0, "0.01 ms (0.00 ticks)")]
    [InlineData(5_000, "0.50 ms (5000.00 ticks)")]
    [InlineData(10_000, "0.01 s (1.00 miliseconds)")]
    [InlineData(5_000_000, "0.50 s (500.00 miliseconds)")]
    [InlineData(10_000_000, "0.02 min (1.00 seconds)")]
    [InlineData(300_000_000, "0.50 min (30.00 seconds)")]
    [InlineData(-20_000_000, "0.01 min (0.01 seconds)")]
    [InlineData(27_000_000_000, "0.75 hours (45.00 minutes)")]
    [InlineData(72_000_000_000, "0.08 days (2.00 hours)")]
    public void A_duration_for_developers_is_shown_in_two_units(double ticks, string text) =>
        Assert.Equal(text, TwGeneral.TicksToReadableString(ticks));

    /// <summary>
    /// 400 days leave 34 after one year, so a year counts as slightly more than 365 days. A
    /// negative span gives an empty text.
    /// </summary>
    [Theory]
    [InlineData("0.00:00:00", "zero")]
    [InlineData("3.04:00:00", "3d, 4h")]
    [InlineData("1.00:00:00", "1d")]
    [InlineData("400.00:00:00", "1y, 34d")]
    [InlineData("01:00:00", "1h")]
    [InlineData("02:05:00", "2h, 5m")]
    [InlineData("00:59:59", "59m, 59s")]
    [InlineData("00:01:30", "1m, 30s")]
    [InlineData("00:00:01.5", "1s, 500ms")]
    [InlineData("00:00:00.5", "500ms")]
    [InlineData("00:00:00.0005", "5000ticks")]
    [InlineData("-02:00:00", "")]
    public void A_time_span_is_shown_in_whole_units(string span, string text) =>
        Assert.Equal(text, TwGeneral.ToShortDisplayString(TimeSpan.Parse(span)));

    [Fact]
    public void An_empty_text_gets_no_tags()
    {
        // 0.5 of 255 is 127.5 and is cut to 127, which is 7F. Values outside 0 to 1 are clamped,
        // as 2 and -1 show.
        Assert.Equal("<alpha=#7F>", TwGeneral.HtmlTagAlpha(0.5f));
        Assert.Equal("<alpha=#FF>", TwGeneral.HtmlTagAlpha(2));
        Assert.Equal("<alpha=#00>Hi<alpha=#FF>", TwGeneral.HtmlTagWrapAlpha("Hi", -1));
        Assert.Equal("<color=#FF0000FF>x</color>", TwGeneral.HtmlTagWrap("x", new Color(1, 0, 0)));
        // The same builder takes all three calls, so a tag left behind by the empty or null text
        // would show up in the last comparison.
        var text = new StringBuilder();
        TwGeneral.AppendHtmlBold(text, "");
        TwGeneral.AppendHtmlLink(text, null, Color.White);
        Assert.Equal("<link=dummy>Go</link>", TwGeneral.AppendHtmlLink(text, "Go").ToString());
    }
}
