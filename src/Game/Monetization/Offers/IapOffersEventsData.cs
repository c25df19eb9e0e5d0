using R3;

namespace Tovlin.Monetization.Offers;

public sealed class IapOffersEventsData : OfferSlots<IapOffersManagedEventData>;

/// <summary>The events of one kind of offer.</summary>
public sealed class IapOffersManagedEventData
{
    public Subject<TimeSpan> CooldownChange = new();
    public Subject<OffersDynamicInfo?> Available = new();

    /// <summary>Fires when the present offer ends. The value is always null.</summary>
    public Subject<OffersDynamicInfo?> Disable = new();
}
