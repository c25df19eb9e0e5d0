/*
 * Gives access to the offer prototypes and caches the ids of those that sell a booster.
 */
namespace Tovlin.Monetization.Offers;

public sealed class OfferStaticContainer
{
    public const string Path = "IapOffers";

    public CollectionRepository<OfferPrototype> Repository = new();

    private List<string>? _boosterOffersIdsCached;

    /// <summary>
    /// An empty result isn't kept as final: the list is built again until it has an id. After that,
    /// later changes to the repository don't show.
    /// </summary>
    public List<string> BoosterOffersIds => _boosterOffersIdsCached is { Count: > 0 }
        ? _boosterOffersIdsCached
        : _boosterOffersIdsCached = [.. Repository.List.Where(offer => offer.Type == OfferType.Booster).Select(offer => offer.ID)];
}

/// <summary>Unused. The data of these offers is in classes with other names.</summary>
public static class IapOfferContainer
{
    public sealed class Static;

    public sealed class Dynamic;

    public sealed class Persistent;

    public sealed class Events;
}
