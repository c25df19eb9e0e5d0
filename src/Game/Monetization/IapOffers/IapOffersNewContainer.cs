namespace Tovlin.Monetization.IapOffers;

/// <summary>Offers that are chosen from a route: a list of them, of which the player gets the first that he lacks.</summary>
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
        /// <summary>Always empty: an open offer ends with the program.</summary>
        public List<IapOffersActiveSave> Active = [];
    }
}

public sealed class IapOffersActiveSave
{
    public string Id = "";
    public DateTime Timeout;
}
