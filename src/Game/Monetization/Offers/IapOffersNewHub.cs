/*
 * Takes the id of an offer and discards it, so nothing opens.
 */
namespace Tovlin.Monetization.Offers;

[Pending("offers")]
public sealed class IapOffersNewHub : PendingHub
{
    public void ShowOffer(string id) => _ = id;
}
