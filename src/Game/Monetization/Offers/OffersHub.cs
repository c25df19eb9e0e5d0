namespace Tovlin.Monetization.Offers;

[Pending("offers")]
public sealed class OffersHub : PendingHub
{
    public void ApplyOfflineTime(double seconds) => _ = seconds;

    public void Update() { }

    public void ResetAllNoInterstitial() { }

    public void BuyWithoutOfferPrice(string id, bool permanent) => _ = (id, permanent);

    /// <summary>Shows an offer that is due. Returns whether there was one.</summary>
    public Task<bool> UiUpdate(bool important) => Task.FromResult(false);
}
