using System.Globalization;
using Tovlin.Engine.Services;

namespace Tovlin.Analytics;

/// <summary>Events that need more than sending: the start of the game, the player's origin, and the end of a job.</summary>
public sealed partial class AnalyticService
{
    private static readonly IReadOnlyList<string> JobIncomeBreakdownFieldWhitelist =
        ["incomeBusiness", "incomeRent", "incomeStoryEvent", "spendStoryEvent", "spendHomeUpgrades"];

    private AttributionRecord? _cachedAttribution;
    private bool _appLaunch;

    public void OnAppLaunch()
    {
        _appLaunch = true;
        Send(AnalyticEvents.AppLounch);
        LogPlayerPassport();
        if (_cachedAttribution is not null)
            OnTrafficSourceChange(_cachedAttribution);
        _cachedAttribution = null;
    }

    public void LogPlayerPassport()
    {
        var token = AnalyticEvents.PlayerPassport;
        if (!IsFirstEvent(token.KEY))
            return;
        RunSafely(token.KEY, () =>
        {
            var device = World.Current.Device;

            // The server also expects the plus sign before a negative offset.
            var passport = AddParam("timeZone", "+" + device.UtcOffsetMinutes.ToString(CultureInfo.InvariantCulture))
                .Add("countryTimeZone", device.TimeZoneName)
                .Add("isDefaultBalance", string.IsNullOrEmpty(_dynamicData.Version.Balance.Hash))
                .Add("bundleVersion", CurrentBundleVersion.Version);
            passport.LogToConsole(token);
            IncrementCountAndSendInternal(token, passport);
        });
    }

    /// <summary>
    /// Records where the player has come from. Before the start is complete, the information is kept for later, because loading the save
    /// would overwrite it.
    /// </summary>
    public void OnTrafficSourceChange(AttributionRecord? attribution)
    {
        if (!_appLaunch)
        {
            _cachedAttribution = attribution;
            return;
        }

        if (attribution is null)
        {
            Log.Exception(new NullReferenceException("the attribution record is missing"));
            return;
        }

        if (!string.IsNullOrEmpty(attribution.TrackerName))
            _dynamicContainer.InstallSourceName = attribution.TrackerName;
        if (!string.IsNullOrEmpty(attribution.Campaign))
            _dynamicContainer.InstallCampaign = attribution.Campaign;
        Send(AnalyticEvents.TrafficSourceChange, () => AddParam("trafficSource", attribution.TrackerToken)
            .Add("trafficSourceName", attribution.TrackerName)
            .Add(AnalyticParams.Network, attribution.Network)
            .Add("campaign", attribution.Campaign)
            .Add("adgroup", attribution.Adgroup)
            .Add("creative", attribution.Creative)
            .Add("clickLabel", attribution.ClickLabel)
            .Add("adid", AdAnalyticsService.AttributionAdId)
            .Add("costType", attribution.CostType)
            .Add("costAmount", attribution.CostAmount?.ToString(CultureInfo.InvariantCulture) ?? "0.0")
            .Add("costCurrency", attribution.CostCurrency)
            .Add("isFirst", IsFirstEvent(AnalyticEvents.TrafficSourceChange.KEY)));
    }

    /// <summary>Reports the job that ends. Must be called before the new job is set.</summary>
    public void OnWorkChange(int monthOnPreviousJob, WorkCategory category)
    {
        Send(AnalyticEvents.NewJob, () => AddParam("timeJobPrevious", monthOnPreviousJob));
        var report = PendingJobIncome.ToPayload(
            _dynamicData.Currency.Money.Value, includeZeroValues: false, JobIncomePayloadBreakdownFlags.All,
            JobIncomeBreakdownFieldWhitelist);
        IncrementCountAndSendInternal(AnalyticEvents.JobIncome, new(report), [_orvanelInstance]);
        SendBusinessIncome();
        SendCollectionIncome();
        ClearRecords();
    }
}
