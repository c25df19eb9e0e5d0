/*
 * Checks how HouseStyle rewrites numbers, money, times and icons in printed texts, and that
 * NumberForms finds the forms that shouldn't appear. Write gets a text and a kind. An empty kind
 * changes only what is recognizable by itself, while a named kind tells what the numbers mean and
 * so allows more.
 */
namespace Tovlin.Game.Tests.Core;

public sealed class HouseStyleTests : IDisposable
{
    /// <summary>
    /// The tests never read this field, but Write takes no language as an argument, and expected
    /// words such as "per collection" are English.
    /// </summary>
    private readonly FrameOfGame game = new FrameOfGame().InEnglish();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Signs move behind the icon, and spaces inside a sum vanish: "-3 200" becomes "-3.2k".
    /// Amounts beside an icon lose empty decimals, so 4.00 is 4, while a price such as 1.99 USD
    /// keeps its own. Empty hours are dropped, but 17:04:11 stays. A plus closes up at the start of
    /// a text, yet keeps its space after a comma. A line of underscores disappears, and three line
    /// breaks shrink to two.
    /// </summary>
    [Theory]
    [InlineData("+<sprite name=Money>82 /month", "<sprite name=Money>+82/month")]
    [InlineData("<sprite name=Money> <b><color=#32A10C>130</b> / month</b>", "<sprite name=Money><b><color=#32A10C>130</b>/month</b>")]
    [InlineData("<#1F8A4C>+ <sprite name=\"Work\"> <#1F8A4C>80", "<#1F8A4C><sprite name=\"Work\"><#1F8A4C>+80")]
    [InlineData("<sprite name=Money>-3 200 for <sprite name=\"Money\"> 9000.", "<sprite name=Money>-3.2k for <sprite name=\"Money\">9k.")]
    [InlineData("12 %, + 50 %, -25%", "12%, + 50%, -25%")]
    [InlineData("+ 50 %", "+50%")]
    [InlineData("USD 1.99", "1.99 USD")]
    [InlineData("4.00 <sprite name=Shell>", "<sprite name=Shell>4")]
    [InlineData("<sprite name=Shell> 12.00", "<sprite name=Shell>12")]
    [InlineData("Job : Tyre Pumper", "Job: Tyre Pumper")]
    [InlineData("X1, x2, <size=200>x</size>4.5", "×1, ×2, <size=200>×</size>4.5")]
    [InlineData("1 / 28, 1\\3", "1/28, 1/3")]
    [InlineData("in 00:04:11, 17:04:11, 04:11", "in 04:11, 17:04:11, 04:11")]
    [InlineData("Salary: <sprite name=Work>: +80\n____________________\nIn all: +80\n\n\n", "Salary <sprite name=Work>: +80\nIn all: +80\n\n")]
    public void Each_kind_of_number_has_one_form(string text, string printed) => Assert.Equal(printed, HouseStyle.Write(text, ""));

    /// <summary>
    /// Without an icon or a kind, a big number in a sentence isn't taken for money, so 80,412 and
    /// 20 000 stay long. Years, dates, versions, ratios and subtractions must pass unchanged too.
    /// </summary>
    [Theory]
    [InlineData("14 - 5 = 9, since 1931, <color=#100000>40 km/h</color>, 18.11.0")]
    [InlineData("Coin number 80,412. She checks the dent, and puts it back.")]
    [InlineData("27.12.2026, 3:2, 1984 and 20 000 gulls, 4K, Max 2")]
    public void What_is_no_sum_stays_as_it_is(string text) => Assert.Equal(text, HouseStyle.Write(text, ""));

    /// <summary>
    /// The kind says that the text is an amount, so numbers are shortened without an icon. Comma,
    /// space and point may all group thousands: 1.500.000 is 1.5m. The short form doesn't round up,
    /// as 20,650 gives 20.6k and not 20.7k. A number below a thousand stays, and digits drawn as
    /// icons are read like written ones.
    /// </summary>
    [Theory]
    [InlineData("20,650", "20.6k")]
    [InlineData("+10 000", "+10k")]
    [InlineData("1.500.000", "1.5m")]
    [InlineData("620000", "620k")]
    [InlineData("950", "950")]
    [InlineData("3/160", "3/160")]
    [InlineData("X1", "1")]
    [InlineData("<sprite=5><sprite=0>,<sprite=0><sprite=0><sprite=0>", "50k")]
    [InlineData("<color=#100000>12000</color>", "<color=#100000>12k</color>")]
    [InlineData("<sprite name=Money> <b>1.3K</b> / month", "<sprite name=Money><b>1.3k</b>/month")]
    public void A_sum_is_short(string text, string printed) => Assert.Equal(printed, HouseStyle.Write(text, HouseStyle.Amount));

    /// <summary>
    /// The kind decides what the parts of a time mean: 01:30 as an amount is 1 min 30 s, 02:00 as
    /// hours is 2 h, and 03:04 as days is 3 d, without the rest. Seconds are dropped once there are
    /// hours. Reached caps the first number at the second, so 5/3 prints 3/3. Coins cuts decimals
    /// off, so 12.9 is 12, but leaves 1.4k alone. Course prints a cost: 10 gets a minus, and -1.4k
    /// gets no second one.
    /// </summary>
    [Theory]
    [InlineData("00:00:14", HouseStyle.Amount, "14 s")]
    [InlineData("+14 in 01:30", HouseStyle.Amount, "+14 in 1 min 30 s")]
    [InlineData("17:04:11", HouseStyle.Amount, "17 h 4 min")]
    [InlineData("02:00", HouseStyle.Hours, "2 h")]
    [InlineData("03:04", HouseStyle.Days, "3 d")]
    [InlineData("00:00", HouseStyle.Amount, "0 s")]
    [InlineData("Double salary for 15:00", HouseStyle.Amount, "Double salary for 15 min")]
    [InlineData("42 /month", HouseStyle.EachTime, "42 per collection")]
    [InlineData("5/3", HouseStyle.Reached, "3/3")]
    [InlineData("1.4k/1k", HouseStyle.Reached, "1k/1k")]
    [InlineData("0.6", HouseStyle.Coins, "0")]
    [InlineData("<sprite name=Money>12.9", HouseStyle.Coins, "<sprite name=Money>12")]
    [InlineData("1.4k", HouseStyle.Coins, "1.4k")]
    [InlineData("<sprite name=Money> 10 /month x4", HouseStyle.Course, "<sprite name=Money>-10/month for 4 months")]
    [InlineData("<sprite name=Money> -1.4k/month x1", HouseStyle.Course, "<sprite name=Money>-1.4k/month to month’s end")]
    public void What_doesnt_run_is_no_clock(string text, string kind, string printed) =>
        Assert.Equal(printed, HouseStyle.Write(text, kind));

    /// <summary>
    /// The same star icon stands for different things, so only the kind can tell which picture
    /// belongs there. Without a kind the star stays.
    /// </summary>
    [Theory]
    [InlineData("Get<sprite name=Star>", HouseStyle.Medals, "Get<sprite name=medal>")]
    [InlineData("3<sprite name=Star> first", HouseStyle.Dishes, "3<sprite name=dish> first")]
    [InlineData("<sprite name=Star>12", "", "<sprite name=Star>12")]
    public void Only_goals_bring_stars_that_look_like_stars(string text, string kind, string printed) =>
        Assert.Equal(printed, HouseStyle.Write(text, kind));

    /// <summary>
    /// None of these is a form that Write prints in the tests above, so the finder must report each
    /// one.
    /// </summary>
    [Theory]
    [InlineData("1,610")]
    [InlineData("620000")]
    [InlineData("X1")]
    [InlineData("USD 1.99")]
    [InlineData("1.3K/month")]
    [InlineData("7 %")]
    [InlineData("634 /month")]
    [InlineData("00:00:14")]
    [InlineData("+<sprite name=Money>80")]
    public void Another_form_on_a_window_is_found(string printed) => Assert.NotEmpty(NumberForms.OdditiesIn(printed));
}
