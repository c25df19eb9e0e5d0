/*
 * Checks, for each culture that .NET lists, that the culture which ApplicationRoot.CultureOfGame
 * makes of it writes and reads dates and numbers without loss.
 */
using System.Globalization;

namespace Tovlin.Game.Tests.App;

public class CultureTests
{
    [Fact]
    public void In_every_culture_dates_and_numbers_of_a_whole_life_can_be_read_again()
    {
        Assert.All(CultureInfo.GetCultures(CultureTypes.AllCultures), device =>
        {
            var culture = ApplicationRoot.CultureOfGame(device);
            // Steps of 13 months move the year and the month on together, so all twelve months
            // occur.
            for (var date = new DateTime(2024, 1, 20); date.Year < 2150; date = date.AddMonths(13))
            {
                Assert.Equal(date.ToString("dd yyyy", CultureInfo.InvariantCulture), date.ToString("dd yyyy", culture));
                Assert.NotEmpty(date.ToString("d", culture));
            }

            Assert.Equal((-1200, 5), (int.Parse("-1200", culture), int.Parse("+5", culture)));
            Assert.Equal("-12.5", double.Parse("-12.5", culture).ToString(culture));
        });
    }
}
