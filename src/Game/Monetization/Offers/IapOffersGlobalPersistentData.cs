/*
 * Holds offer ids in a set, so a repeated id counts once.
 */
namespace Tovlin.Monetization.Offers;

public sealed class IapOffersGlobalPersistentData
{
    public HashSet<string> PermanentBoughtOffers = [];
}
