/*
 * Passes its three dependencies to PendingScreenService and adds no behaviour.
 */
namespace Tovlin.Monetization.Offers;

[Pending("offers (window)")]
public sealed class IapOffersNewWindowService(Context context, GameApi api, UiService ui) : PendingScreenService(context, api, ui);
