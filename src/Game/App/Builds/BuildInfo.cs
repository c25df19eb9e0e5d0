namespace Tovlin.App.Builds;

/// <summary>The settings of this build: its number, its publisher's addresses and its advert account.</summary>
public sealed class BuildInfo
{
    public int BuildVersion;

    /// <summary>The publisher's web site, such as "https://example.org". If it is empty, the game has no links to it.</summary>
    public string PublisherSite = "";

    /// <summary>The game's key at the advert service. The town's own adverts need none.</summary>
    public string AdvertsKey = "";

    /// <summary>The identifier of the publisher's other game, which goals can recommend.</summary>
    public string PromotedGame = "com.orvanel.tovlin.air";

    /// <summary>
    /// The link to that game, used when the settings hold no offer for it. Its query has "crosspromo=" and this game's code.
    /// </summary>
    public string PromotedGameLink = "";

    public static BuildInfo Instance => World.Current.Slot<Holder>().Info;

    private sealed class Holder
    {
        public BuildInfo Info { get; } = World.Current.Resources.Config<BuildInfo>("BuildInfo")
            ?? throw new FileNotFoundException("The BuildInfo resource is missing");
    }
}
