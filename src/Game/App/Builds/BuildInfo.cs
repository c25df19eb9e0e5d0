namespace Tovlin.App.Builds;

/// <summary>What the build knows about itself.</summary>
public sealed class BuildInfo
{
    public int BuildVersion;

    /// <summary>The web pages of the publisher, such as "https://example.org". Without it nothing leads there.</summary>
    public string PublisherSite = "";

    /// <summary>The account at the service that brings adverts. The town's own adverts need none.</summary>
    public string AdvertsKey = "";

    /// <summary>The identifier of the maker's other game, to which goals may lead.</summary>
    public string PromotedGame = "com.orvanel.tovlin.air";

    /// <summary>The way there when the settings hold no offer for it, with "crosspromo=" and this game's code in its query.</summary>
    public string PromotedGameLink = "";

    public static BuildInfo Instance => World.Current.Slot<Holder>().Info;

    private sealed class Holder
    {
        public BuildInfo Info { get; } = World.Current.Resources.Config<BuildInfo>("BuildInfo")
            ?? throw new FileNotFoundException("The BuildInfo resource is missing");
    }
}
