using R3;

namespace Tovlin.Monetization.Offers;

public sealed class IapOffersEventsData : OfferSlots<IapOffersManagedEventData>;

/// <summary>The news of one kind of offer.</summary>
public sealed class IapOffersManagedEventData
{
    public Subject<TimeSpan> CooldownChange = new();
    public Subject<OffersDynamicInfo?> Available = new();

    /// <summary>The offer has ended. It doesn't say which.</summary>
    public Subject<OffersDynamicInfo?> Disable = new();
}
