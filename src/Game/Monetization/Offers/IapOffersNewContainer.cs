/*
 * Groups the tables of offers and routes, both keyed by string and empty at first, while the
 * persistent part has no fields to save.
 */
namespace Tovlin.Monetization.Offers;

/// <summary>The data of offers.</summary>
[Pending("offers")]
public sealed class IapOffersNewContainer
{
    public sealed class Static
    {
        public const string Path = "IapOffersNew";
        public const string RoutesPath = "IapOffersRoutes";

        public Dictionary<string, IapOffersNewPrototype> Map = [];
        public Dictionary<string, IapOffersRoutesPrototype> RouteMap = [];
    }

    public sealed class Persistent
    {
    }
}
