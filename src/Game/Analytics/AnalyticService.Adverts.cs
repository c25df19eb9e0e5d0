using System.Globalization;

namespace Tovlin.Analytics;

/// <summary>What adverts were seen, and what they earned. The events about revenue don't ask the table.</summary>
public sealed partial class AnalyticService
{
    private const string AdPlatformName = "practice";

    public void OnAdRevenuePaidEvent(AdRevenueInfo adRevenueInfo, string? placementOverride = null, AdType? adTypeOverride = null)
    {
        var parameters = new Dictionary<string, object?>
        {
            ["ad_platform"] = AdPlatformName,
            ["ad_source"] = adRevenueInfo.NetworkName,
            ["ad_unit_name"] = adRevenueInfo.AdUnitIdentifier,
            ["ad_format"] = adRevenueInfo.AdFormat,
            ["ad_unit_id"] = adRevenueInfo.AdUnitId,
            ["value"] = adRevenueInfo.Revenue,
            ["currency"] = adRevenueInfo.RevenueCurrency,
            [AnalyticParams.Segment] = adRevenueInfo.Segment,
            ["placement"] = adRevenueInfo.Placement,
        };
        _appAnalyticsInstance.SimpleEvent("ad_impression", parameters);
        _appAnalyticsInstance.SimpleEvent("ad_impression_1", parameters);

        AddTypedFacts(parameters);
        _attributionAnalyticImplementation.LogAdPaidEvent(parameters);
        _orvanelInstance.SimpleEvent(AnalyticEvents.AdPaidEvent.KEY, parameters);
        TrackJobIncomeAdRevenue(adRevenueInfo, placementOverride, adTypeOverride);
    }

    /// <param name="placement">Where the reward was asked for.</param>
    /// <param name="revenue">Told with the impression already.</param>
    /// <param name="realType">What was shown: an interstitial may stand in for a rewarded advert.</param>
    public void OnAdRewardedCount(string placement, double revenue, string realType)
    {
        Send(AnalyticEvents.AdRewardedCount, () => AddParam("placement", placement).Add("realType", realType));
        Send(AnalyticEvents.AdRewardedFirstTime);
        TrackJobIncomeAdView(placement, JobIncomeAdTypes.Rewarded);
    }

    public void OnAdInterstitialCount(string placement)
    {
        Send(AnalyticEvents.AdInterstitialCount, () => AddParam("placement", placement));
        Send(AnalyticEvents.AdInterstitialFirstTime);
        TrackJobIncomeAdView(placement, JobIncomeAdTypes.Interstitial);
    }

    public void OnAdBannerCount()
    {
        Send(AnalyticEvents.AdBannerCount);
        Send(AnalyticEvents.AdBannerFirstTime);
    }

    public void LogRewardAd10(double revenue, string currency) =>
        LogMilestone(AnalyticEvents.RewardedAd10Count, revenue, currency, backEnd => backEnd.Log10RewardsPaid);

    public void LogRewardAd20(double revenue, string currency) =>
        LogMilestone(AnalyticEvents.RewardedAd20Count, revenue, currency, backEnd => backEnd.Log20RewardsPaid);

    public void _testLog10Rewards() => LogRewardAd10(100, "TEST");

    /// <summary>Each milestone stands for the ten adverts before it.</summary>
    private void LogMilestone(
        AnalyticEventKeyTokens token, double revenue, string currency,
        Func<IAnalyticImplementation, Action<AnalyticEventKeyTokens, Dictionary<string, object?>>> operation)
    {
        if (!IsFirstEvent(token.KEY))
            return;
        IncrementEventCount(token.KEY);
        try
        {
            var parameters = GetAlwaysIncludeParameters()
                .Add("ad_revenue_value", (revenue * 10).ToString("F2", CultureInfo.InvariantCulture))
                .Add("currency", currency);
            foreach (var backEnd in _analyticImplementations)
                operation(backEnd)(token, parameters.Dictionary);
        }
        catch (Exception e)
        {
            Log.Info(e.ToString());
            throw;
        }
    }

    /// <summary>The facts of every event, but numbers stay numbers, and a player pays from the first transaction on.</summary>
    private void AddTypedFacts(Dictionary<string, object?> parameters)
    {
        foreach (var (name, value) in GetAlwaysIncludeParameters().Dictionary)
            parameters[name] = value;
        parameters[AnalyticParams.SessionNumber] = SessionCount;
        parameters[AnalyticParams.Age] = _dynamicData.PlayerInfo.Age;
        parameters[AnalyticParams.JobLevel] = _workDynamic.Level;
        parameters[AnalyticParams.Xp] = _workDynamic.Experience;
        parameters[AnalyticParams.Paying] = _dynamicData.IAP.TransactionHistory.Count > 0 ? 1 : 0;
        parameters[AnalyticParams.TimeInGame] = (long)_time.TotalGameplayTime;
    }
}
