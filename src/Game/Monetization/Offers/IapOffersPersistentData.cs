/*
 * Holds the saved state of timed offers: a nullable record for each slot, plus the bought and
 * completed ids. OffersService replaces the whole object on save; on load, a null record leaves
 * its slot as it is.
 */
namespace Tovlin.Monetization.Offers;

public sealed class IapOffersPersistentData
{
    public IapOffersPersistentManagedData? SingleOffer = new();
    public IapOffersPersistentManagedData? DoubleOffer = new();
    public IapOffersPersistentManagedData? BoosterOffer = new();
    public IapOffersPersistentManagedData? BoosterPackOffer = new();
    public IapOffersPersistentManagedData? NoAdInStory = new();
    public IapOffersPersistentManagedData? NoInterstitial = new();
    public IapOffersPersistentManagedData? StarterPack = new();
    public Dictionary<OfferType, HashSet<string>> BoughtOffers = [];
    public HashSet<string>? CompletedOffers;
}

/// <summary>The saved state of the present offer of one kind.</summary>
public sealed class IapOffersPersistentManagedData
{
    public string? Id;
    public TimeSpan Cooldown;
    public bool Showed;
}
