namespace Tovlin.App.Hubs;

[Pending("adverts")]
public sealed class AdHub : PendingHub
{
    public void IncreaseTimeToNextInterstitial() { }

    public void ShowRewardedAd(AdRewardPlacement type, Action action) => _ = (type, action);
}
