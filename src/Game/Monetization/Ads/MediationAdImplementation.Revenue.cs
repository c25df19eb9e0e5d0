/*
 * Handles the Paid reports in two steps: OnPaid turns the revenue into a segment, tells the advert
 * service and the listeners and stores the id; ReportToAttribution then passes the same revenue
 * on. Each step catches the errors of its outgoing calls, so a failing listener does not keep the
 * attribution from being told. InitRevenueSegments must run before the first lookup, which relies
 * on ascending limits. The counters serve the log only and last as long as this object.
 */
using System.Globalization;
using System.Threading;
using Tovlin.Engine.Services;

namespace Tovlin.Monetization.Ads;

/// <content>
/// What adverts earn. The revenue of the last advert puts the player into a segment, which the advert service is told at once and at the
/// next start.
/// </content>
public sealed partial class MediationAdImplementation
{
    private const string RevenueDiagPrefix = "[AdRevenueDiag]";
    private const string PrefsSegmentsKey = "AdSdkSegment";
    private const string NoSegment = "none";
    private const string Platform = "mediation";
    private const string Currency = "USD";

    /// <summary>
    /// Guards all three counters below, which are changed only in Count.
    /// </summary>
    private readonly Lock _adRevenueDiagLock = new();
    private readonly Dictionary<string, int> _mediationRevenueCallbackReceived = [];
    private readonly Dictionary<string, int> _attributionTrackAdRevenueSent = [];
    private readonly Dictionary<string, int> _attributionTrackAdRevenueFailed = [];
    private readonly List<RevenueItem> _revenueItems = context.StaticData.GeneralSettings.AndroidAdSDKRevenueSegments;

    /// <summary>Prepares the list of segments. A negative limit in the table means that the segment has no upper limit.</summary>
    public void InitRevenueSegments()
    {
        // Must come before the sort, so that the segment without a limit ends up last. Left
        // negative, it would come first and never match a positive revenue.
        _revenueItems.Find(bucket => bucket.Revenue < 0)?.Revenue = double.MaxValue;
        _revenueItems.Sort(new RevenueComparer());
    }

    /// <summary>Puts the player into the segment for this revenue. Returns its id, or "none".</summary>
    public string SetAdSdkRevenueSegment(double revenue)
    {
        // Limits are inclusive: with limits of 0.01, 0.05 and none, both 0.02 and 0.05 give the
        // second segment. A revenue above all limits gets the last one. Zero, a negative number,
        // NaN or an empty list gives "none".
        if (!(revenue > 0) || (_revenueItems.Find(item => item.Revenue >= revenue) ?? _revenueItems.LastOrDefault()) is not { } bucket)
            return NoSegment;
        // An id that is not a whole number is not sent to the advert service, but it is still
        // returned, and so reported and stored.
        if (int.TryParse(bucket.Id, CultureInfo.InvariantCulture, out var key))
            _adverts.SetSegment(key, [1]);
        return bucket.Id;
    }

    public void SetInitialSegment()
    {
        var stored = World.Current.Preferences.GetText(PrefsSegmentsKey, NoSegment);
        // This also ends the method for "none", which is read when nothing is stored yet or the
        // last advert had no segment.
        if (!int.TryParse(stored, CultureInfo.InvariantCulture, out var key))
            return;
        try
        {
            Log.Info($"Try set segment {key}");
            _adverts.SetSegment(key, [1]);
            Log.Info($"User Segment: {stored} applied");
        }
        catch (Exception e)
        {
            Log.Error(e.Message);
        }
    }

    private static string DiagKey(AdvertNews news) => $"ad_format={news.Format ?? "unknown"}|ad_unit={news.ReportedUnit}";

    private void OnPaid(AdUnits units, AdvertNews news)
    {
        var source = news.Kind == AdvertKind.Rewarded ? "rewarded" : "interstitial";
        Log.Warn(Count(_mediationRevenueCallbackReceived, "mediation_revenue_callback_received", DiagKey(news), $" source={source}"));
        units.LastPaidPrice = news.Revenue;
        // A mismatch is only logged; the payment is processed all the same.
        if (!SameAdUnit(news.Unit, units.Current))
            Log.Exception(
                new InvalidOperationException($"OnAdRevenuePaidEvent adUnit:[{news.Unit}] != _{source}AdUnitId[{units.Current}]"));
        try
        {
            var segment = SetAdSdkRevenueSegment(news.Revenue);
            CompletePaidCallback?.Invoke(this, new()
            {
                AdPlatform = Platform,
                NetworkName = news.Network,
                AdUnitIdentifier = news.ReportedUnit,
                AdUnitId = news.Unit,
                AdFormat = news.Format ?? "",
                Revenue = news.Revenue,
                RevenueCurrency = Currency,
                Segment = segment,
                Placement = news.Placement,
            });
            // Comes after the listeners, so if one of them throws, the earlier segment stays
            // stored for the next start. Otherwise "none" replaces it too.
            World.Current.Preferences.SetText(PrefsSegmentsKey, segment);
        }
        catch (Exception e)
        {
            Log.Error(e.Message);
        }
    }

    private void ReportToAttribution(AdvertNews news)
    {
        try
        {
            World.Current.Outside.Attribution.TrackAdRevenue(
                new(Platform, news.Revenue, Currency, news.Network, news.ReportedUnit, news.Placement));
            Log.Warn(Count(_attributionTrackAdRevenueSent, "attribution_track_ad_revenue_sent", DiagKey(news)));
        }
        catch (Exception e)
        {
            // The message is part of the key, so each reason for a failure has its own count.
            Log.Error(
                Count(_attributionTrackAdRevenueFailed, "attribution_track_ad_revenue_failed", $"{DiagKey(news)}|reason={e.Message}"));
            Log.Error(e.Message);
        }
    }

    /// <summary>Increases a counter and returns the line for the log.</summary>
    private string Count(Dictionary<string, int> counts, string label, string key, string source = "")
    {
        // The counter is raised while the text is built: a missing key counts as 0, so the first
        // line for a key says count=1.
        lock (_adRevenueDiagLock)
            return $">>> {RevenueDiagPrefix} {label} count={counts[key] = counts.GetValueOrDefault(key) + 1}{source} key={key}";
    }
}

/// <summary>Sorts segments by their limit in ascending order; null comes first.</summary>
public sealed class RevenueComparer : IComparer<RevenueItem>
{
    public int Compare(RevenueItem? x, RevenueItem? y) => Nullable.Compare(x?.Revenue, y?.Revenue);
}
