/*
 * Carries the data that an offer window receives when it opens. The wrappers hold the same
 * OffersDynamicInfo as the slot, so a window sees its Cooldown change.
 */
namespace Tovlin.Monetization.Offers;

/// <summary>The screens where an offer can be bought. Analytics reports their names.</summary>
public enum ScreenType
{
    /// <summary>
    /// OffersHub.Buy sends this name through ToString, so renaming it changes the reported text.
    /// </summary>
    main = 0,
    shop = 1,
}

/// <summary>
/// OfferWindowView.Fill checks for this type and closes at once when it gets other data.
/// </summary>
public class OfferWindowViewData(OffersDynamicInfo data) : ViewData
{
    public readonly OffersDynamicInfo Data = data;
}

public sealed class SingleOfferViewData(OffersDynamicInfo data, IapOffersEventsData events, IapContainer.Static iapStatic) : ViewData
{
    public readonly OffersDynamicInfo Data = data;
    public readonly IapOffersEventsData Events = events;
    public readonly IapContainer.Static IAPStatic = iapStatic;
}

public sealed class DoubleOfferViewData(OffersDynamicInfo data, IapOffersEventsData events, IapContainer.Static iapStatic) : ViewData
{
    public readonly OffersDynamicInfo Data = data;
    public readonly IapOffersEventsData Events = events;
    public readonly IapContainer.Static IAPStatic = iapStatic;
}

public sealed class BoosterPackViewData(OfferPrototype? prototype) : ViewData
{
    public readonly OfferPrototype? Prototype = prototype;
}
