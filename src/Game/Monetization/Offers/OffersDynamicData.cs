namespace Tovlin.Monetization.Offers;

/// <summary>The offers that are on sale, at most one of each kind, and those that are done with.</summary>
public sealed class OffersDynamicData : OfferSlots<IapOffersDynamicManagedData>
{
    /// <summary>The offers from which the slots take theirs; none before the first load.</summary>
    public List<OffersDynamicInfo>? IapOffersInfo;

    // These three are the very objects of the saved record.
    public HashSet<string> CompletedOffers = [];
    public Dictionary<OfferType, HashSet<string>> BoughtOffers = [];
    public HashSet<string> PermanentBoughtOffers = [];

    /// <summary>Who owns one of the boosters is sold the pack without it.</summary>
    public string BoosterPackProduct(OfferPrototype pack) =>
        BoughtOffers.ContainsKey(OfferType.Booster) ? pack.AdditionalIapId : pack.IapId;

    /// <summary>The picture that the pack leaves out then.</summary>
    public string? BoughtBoosterArt(OfferStaticContainer table) =>
        BoughtOffers.GetValueOrDefault(OfferType.Booster)?.FirstOrDefault() is { } id ? table.Repository.Get(id)?.ArtKey : null;
}

/// <summary>The slot of one kind of offer.</summary>
public sealed class IapOffersDynamicManagedData
{
    public OffersDynamicInfo? Current;
    public OffersDynamicInfo? NextDelayed;

    /// <summary>The window of the current offer has yet to open by itself.</summary>
    public bool NeedToShow;
    public string? LastId;
}

public sealed class OffersDynamicInfo
{
    public required OfferPrototype Prototype;
    public List<ICondition>? Conditions;
    public List<ICondition>? ForceShowConditions;

    /// <summary>What is left of its time.</summary>
    public TimeSpan Cooldown;

    /// <summary>Its window has opened by itself once.</summary>
    public bool Showed;
}
