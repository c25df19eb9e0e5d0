/*
 * Translates the game's analytics calls into tracked events of the attribution service. Ad counts
 * and reward milestones go through TrackForPartners, which picks a token from the static data or a
 * built-in one and sends the parameters as partner parameters. Simple events and ad revenue go
 * through SimpleEvent, which uses the given name itself as the token. Both ways turn the values
 * into text with AsTexts first.
 */
using Tovlin.Engine.Services;

namespace Tovlin.Analytics.Backends;

/// <summary>Sends events to the attribution service, which finds out where players come from. It only accepts parameters as text.</summary>
public sealed class AttributionAnalyticImplementation(Context context) : IAnalyticImplementation, ITrackableAnalyticImplementation
{
    private const string RewardedCountToken = "rwdcnt";
    private const string AdRevenueToken = "adpaid";
    private const string TenthRewardToken = "rwd010";
    private const string TwentiethRewardToken = "rwd020";

    private readonly StaticData _static = context.StaticData;

    private static IAttribution Service => World.Current.Outside.Attribution;

    /// <summary>Does nothing, because the service is started together with the adverts.</summary>
    public void Initialize()
    {
    }

    /// <summary>
    /// Sends a new dictionary with just the placement and the count; the passed parameters are not
    /// used. A count of 7 arrives as the text "7".
    /// </summary>
    public void LogTotalAdCount(string contentType, int count, Dictionary<string, object?> parameters) => TrackForPartners(
        AnalyticEvents.AdRewardedCount, RewardedCountToken, new() { ["placement"] = contentType, ["AdRewardedCount"] = count });

    public void LogFirstAdViewed(string contentType, Dictionary<string, object?> parameters)
    {
    }

    public void SimpleEvent(string eventName, Dictionary<string, object?> parameters)
    {
        if (!string.IsNullOrEmpty(eventName))
            Service.Track(eventName, AsTexts(parameters));
    }

    public void Log10RewardsPaid(AnalyticEventKeyTokens eventKey, Dictionary<string, object?> parameters) =>
        TrackForPartners(eventKey, TenthRewardToken, parameters);

    public void Log20RewardsPaid(AnalyticEventKeyTokens eventKey, Dictionary<string, object?> parameters) =>
        TrackForPartners(eventKey, TwentiethRewardToken, parameters);

    public void LogAdPaidEvent(Dictionary<string, object?> parameters) => SimpleEvent(AdRevenueToken, parameters);

    /// <summary>
    /// Builds a new dictionary, so the shared one stays unchanged. A null value throws before
    /// anything is tracked: with level = 5 and country = null, the exception names country.
    /// </summary>
    private static Dictionary<string, object?> AsTexts(Dictionary<string, object?> parameters) => parameters.ToDictionary(
        p => p.Key, object? (p) => p.Value?.ToString() ?? throw new ArgumentException($"{p.Key} has no value", nameof(parameters)));

    private void TrackForPartners(AnalyticEventKeyTokens eventKey, string defaultToken, Dictionary<string, object?> parameters)
    {
        // The token from the settings wins. The default is used if the event has no prototype or
        // its AttributionKey is null or empty.
        var token = _static.Analytic.Prototypes.Get(eventKey.KEY)?.AttributionKey;
        Service.Track(string.IsNullOrEmpty(token) ? defaultToken : token, partnerParameters: AsTexts(parameters));
    }
}
