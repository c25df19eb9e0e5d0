/*
 * Hands its context and api to PendingService and adds no behaviour.
 */
namespace Tovlin.Monetization.Offers;

[Pending("offers")]
public sealed class IapOffersNewService(Context context, GameApi api) : PendingService(context, api);
