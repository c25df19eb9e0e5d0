namespace Tovlin.Monetization.IapOffers;

/// <summary>
/// Offers that are chosen from a route. A route is a list of offers; the player gets the first one with something that he doesn't have.
/// </summary>
public static class IapOffersNewContainer
{
    public sealed class Static
    {
        public const string Path = "IapOffersNew";
        public const string RoutesPath = "IapOffersRoutes";

        public Dictionary<string, IapOffersNewPrototype> Map = [];
        public Dictionary<string, IapOffersRoutesPrototype> RouteMap = [];
    }

    public sealed class Dynamic;

    public sealed class Events;

    public sealed class Persistent
    {
        /// <summary>Always empty: offers aren't saved and end with the program.</summary>
        public List<IapOffersActiveSave> Active = [];
    }
}

public sealed class IapOffersActiveSave
{
    public string Id = "";
    public DateTime Timeout;
}
