namespace Tovlin.App.Hubs;

[Pending("adverts")]
public sealed class AdHub : PendingHub
{
    public void IncreaseTimeToNextInterstitial() { }
}
