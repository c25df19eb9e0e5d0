/*
 * Checks which country decides whether the player is in one of the given regions. A region
 * reported by the adverts comes before the country of the device, but GetCountryCode goes on
 * reporting the device.
 */
namespace Tovlin.Game.Tests.Device;

public class RegionTests
{
    [Theory]
    [InlineData("RU", null, "ru,by", true)]
    [InlineData("RU", null, "by", false)]
    [InlineData("RU", null, "", false)]
    [InlineData("", null, "ru", false)]
    [InlineData("RU", "BY", "by", true)]
    public void The_country_from_the_adverts_replaces_that_of_the_device(string device, string? adverts, string regions, bool isThere)
    {
        using var game = new FrameOfGame();
        game.World.Device.CountryCode = device;
        // Region is static and outlives a game, so it is set in each row, even to null.
        TelephonyPlugin.Region = adverts;
        // Letter case does not matter, as "RU" matches "ru". An empty text becomes an empty list,
        // which matches no country.
        Assert.Equal(isThere, TelephonyPlugin.Instance.IsRegion(regions.Split(',', StringSplitOptions.RemoveEmptyEntries)));
        Assert.Equal(device, TelephonyPlugin.Instance.GetCountryCode() ?? "");
    }
}
