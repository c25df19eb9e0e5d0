/*
 * Defines the messages that features publish for the analytics. They are plain immutable records,
 * which AnalyticContractService receives by their type and unpacks into calls of AnalyticService.
 * The offer messages carry the offer's type as text and have a second constructor that makes this
 * text from the enum.
 */
using Tovlin.Engine.Services;

namespace Tovlin.Analytics;

public sealed record AppLaunchAnalyticMessage;

public sealed record AnalyticDeathMessage(string Cause);

public sealed record AnalyticDeeplinkInstall(string From, string LinkType);

public sealed record AnalyticDeeplinkRewardReceiver(string From);

public sealed record AnalyticCrossPromoClick(string Id);

public sealed record AnalyticCrossPromoShow(string Id);

public sealed record AnalyticCrossPromoReward(string Id, string RewardId);

/// <summary>
/// The attribution may be null, and it is passed on like that.
/// </summary>
public sealed record AnalyticTrafficSourceChange(AttributionRecord? Attribution);

public sealed record AnalyticInAppPurchaseCompletedOffer(string OfferId, string OfferType, int Placement, string Screen)
{
    /// <summary>
    /// Turns the enum's name into lower case independently of the device's language, so that the
    /// reports get the same text everywhere.
    /// </summary>
    public AnalyticInAppPurchaseCompletedOffer(string offerId, OfferType offerType, int placement, string screen)
        : this(offerId, offerType.ToString().ToLowerInvariant(), placement, screen)
    {
    }
}

public sealed record AnalyticOfferShow(string OfferId, string OfferType)
{
    public AnalyticOfferShow(string offerId, OfferType offerType)
        : this(offerId, offerType.ToString().ToLowerInvariant())
    {
    }
}

public sealed record AnalyticOfferClick(string OfferId, string OfferType)
{
    public AnalyticOfferClick(string offerId, OfferType offerType)
        : this(offerId, offerType.ToString().ToLowerInvariant())
    {
    }
}
