namespace Tovlin.Monetization.Offers;

[Pending("offers")]
public sealed class OffersHub : PendingHub;
