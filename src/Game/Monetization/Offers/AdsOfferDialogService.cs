/*
 * Accepts a request for an advert offer but discards its arguments, so nothing is shown.
 */
namespace Tovlin.Monetization.Offers;

[Pending("offers for adverts")]
public sealed class AdsOfferDialogService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui)
{
    public void ApplyShow(float amount, string bucket, string detailId) => _ = (amount, bucket, detailId);
}
