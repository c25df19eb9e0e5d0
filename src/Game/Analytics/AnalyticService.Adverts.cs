namespace Tovlin.Analytics;

public sealed partial class AnalyticService
{
    public void OnAdPaid(AdType type, string placement, double revenue) =>
        Event(type == AdType.REWARDED ? "AdRewardedCount" : "AdInterstitialCount", placement, revenue);
}
