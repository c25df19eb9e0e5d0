using System.Globalization;

namespace Tovlin.Analytics;

/// <summary>Reports adverts and their revenue. The events about revenue are sent regardless of the settings in the table.</summary>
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

    /// <param name="placement">The place in the game where the reward was requested.</param>
    /// <param name="revenue">Not used, because the revenue was reported when the advert was shown.</param>
    /// <param name="realType">The kind of advert that was shown. An interstitial can replace a rewarded advert.</param>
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

    /// <summary>
    /// Reports that the player has watched ten or twenty rewarded adverts. The reported revenue is that of the last advert times ten.
    /// </summary>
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

    /// <summary>
    /// Adds the parameters that all events have. Unlike there, numbers aren't converted to text, and a player counts as paying after his
    /// first transaction.
    /// </summary>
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
