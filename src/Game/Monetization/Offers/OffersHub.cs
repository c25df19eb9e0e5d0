namespace Tovlin.Monetization.Offers;

[Pending("offers")]
public sealed class OffersHub : PendingHub
{
    public void ApplyOfflineTime(double seconds) => _ = seconds;

    public void Update() { }
}
