/*
 * Builds the data sent with an advert and reports its revenue. ShowImpl stores a callback in
 * _onPaidAction that remembers the requested type and placement; OnPaidAction runs it when the
 * mediation reports a payment. ReportRevenue then sends the revenue event at once, while
 * CountLater sends the count event after a delay.
 */
using Newtonsoft.Json.Linq;

namespace Tovlin.Monetization.Ads;

/// <content>The data that is sent with an advert, and the reports on what it has earned.</content>
public sealed partial class AdService
{
    private const int CountDelayMs = 500;

    /// <summary>No real network pays exactly this sum, so it reveals faked adverts.</summary>
    private const double CheaterRevenue = 1.0;

    private bool IsPaying => _context.DynamicData.IAP.TransactionHistory.Count > 0;

    public string GenerateCustomData()
    {
        try
        {
            var (data, device) = (_context.DynamicData, World.Current.Device);
            return new JObject
            {
                ["app_version"] = device.AppVersion,
                ["balance"] = data.Version.Balance.Name,
                ["lvl"] = data.Work.Level,
                ["xp"] = (int)data.Work.Experience,
                ["segment"] = _segment.Current?.Id ?? "NONE",
                ["paying"] = IsPaying ? 1 : 0,
                ["session_number"] = (long)device.SessionCount,
            }.ToString(Newtonsoft.Json.Formatting.None);
        }
        catch (Exception e)
        {
            Log.Exception(e, "writing the data for an advert");
            // ShowImpl passes this text on like any other, so a failure here doesn't keep the
            // advert from being shown.
            return "BROKEN";
        }
    }

    private static bool ReportsCheater(AdRevenueInfo info)
    {
        if (info.Revenue != CheaterRevenue)
            return false;
        Log.Exception(new InvalidOperationException("Cheater try watch ad"));
        return true;
    }

    private void OnPaidAction(AdRevenueInfo info)
    {
        try
        {
            // Exceptions are caught here so that they don't reach the mediation's event.
            _onPaidAction?.Invoke(info);
        }
        catch (Exception e)
        {
            Log.Exception(e, "reporting the revenue of an advert");
        }
    }

    private void ReportRevenue(AdRevenueInfo info, AdType requested, string placement, AdType shown)
    {
        // Goes by the requested type: an interstitial that replaces a rewarded advert keeps the
        // caller's placement and counts as rewarded.
        placement = requested == AdType.INTERSTITIAL ? nameof(AdRewardPlacement.interstitial) : placement;
        CountLater(info, requested, placement, shown).Forget("counting an advert");
        if (requested == AdType.REWARDED)
            CountRewarded(info);
        _analytic.OnAdRevenuePaidEvent(info, placement, requested);
        // Called for its log entry; the result isn't needed here.
        ReportsCheater(info);
    }

    private void CountRewarded(AdRevenueInfo info)
    {
        // The count is saved and loaded with the game, so 10 and 20 are totals across sessions. It
        // grows by one at a time, so the equality tests can't skip a mark.
        _ad.RewardsAdsCount++;
        if (_ad.RewardsAdsCount == 10)
            _analytic.LogRewardAd10(info.Revenue, info.RevenueCurrency);
        else if (_ad.RewardsAdsCount == 20)
            _analytic.LogRewardAd20(info.Revenue, info.RevenueCurrency);
    }

    private async Task CountLater(AdRevenueInfo info, AdType requested, string placement, AdType shown)
    {
        await Flow.Delay(CountDelayMs);
        if (ReportsCheater(info))
            return;
        // For a replaced advert, requested is REWARDED and shown is INTERSTITIAL, so the rewarded
        // event also tells which kind really ran.
        if (requested == AdType.INTERSTITIAL)
            _analytic.OnAdInterstitialCount(placement);
        else
            _analytic.OnAdRewardedCount(placement, info.Revenue, shown.ToString());
    }
}
