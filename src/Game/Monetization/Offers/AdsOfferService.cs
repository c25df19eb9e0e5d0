/*
 * Accepts an amount for an icon and discards it, without effect.
 */
namespace Tovlin.Monetization.Offers;

[Pending("offers for adverts")]
public sealed class AdsOfferService(Context context, GameApi api) : PendingService(context, api)
{
    public void ShowIcon(float amount) => _ = amount;
}
