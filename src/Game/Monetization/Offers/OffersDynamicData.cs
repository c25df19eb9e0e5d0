namespace Tovlin.Monetization.Offers;

/// <summary>The present offers, at most one of each kind, and the finished ones.</summary>
public sealed class OffersDynamicData : OfferSlots<IapOffersDynamicManagedData>
{
    /// <summary>All offers that can become available; null before a life is loaded.</summary>
    public List<OffersDynamicInfo>? IapOffersInfo;

    // The same objects as in the saved data, not copies.
    public HashSet<string> CompletedOffers = [];
    public Dictionary<OfferType, HashSet<string>> BoughtOffers = [];
    public HashSet<string> PermanentBoughtOffers = [];

    /// <summary>The product that sells the booster pack. A player who has one of the boosters gets the pack without it.</summary>
    public string BoosterPackProduct(OfferPrototype pack) =>
        BoughtOffers.ContainsKey(OfferType.Booster) ? pack.AdditionalIapId : pack.IapId;

    /// <summary>The picture of the booster that the player has already; null if he has none.</summary>
    public string? BoughtBoosterArt(OfferStaticContainer table) =>
        BoughtOffers.GetValueOrDefault(OfferType.Booster)?.FirstOrDefault() is { } id ? table.Repository.Get(id)?.ArtKey : null;
}

/// <summary>The present and the next offer of one kind.</summary>
public sealed class IapOffersDynamicManagedData
{
    public OffersDynamicInfo? Current;
    public OffersDynamicInfo? NextDelayed;

    /// <summary>Whether the window of the present offer still has to open by itself.</summary>
    public bool NeedToShow;
    public string? LastId;
}

public sealed class OffersDynamicInfo
{
    public required OfferPrototype Prototype;
    public List<ICondition>? Conditions;
    public List<ICondition>? ForceShowConditions;

    /// <summary>The time that is left.</summary>
    public TimeSpan Cooldown;

    /// <summary>Whether the window has opened by itself already.</summary>
    public bool Showed;
}
