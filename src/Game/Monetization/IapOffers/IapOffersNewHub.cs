/*
 * Gives other code one entry to offers and keeps no offer state itself. Choosing and opening go to
 * IapOffersNewWindow; icons and end times go to IapOffersNew. Init must run before any other call,
 * since _services is null until then.
 */
namespace Tovlin.Monetization.IapOffers;

public sealed class IapOffersNewHub : IHub
{
    private Services _services = null!;

    public void Init(Context context) => _services = context.Services;

    /// <summary>Chooses an offer of the route, and shows it after a delay.</summary>
    public void ShowOffer(string routeId) => _services.IapOffersNewWindow.Show(routeId);

    public void ShowDirectOffer(string offerId) => _services.IapOffersNewWindow.ShowOfferDirect(offerId);

    public DateTime GetEndTime(IapOffersNewPrototype offer) => _services.IapOffersNew.GetEndTime(offer);

    public void ShowIcon(IapOffersNewPrototype offer) => _services.IapOffersNew.ShowIcon(offer);

    public void RemoveIcon(IapOffersNewPrototype offer) => _services.IapOffersNew.RemoveIcon(offer);
}
