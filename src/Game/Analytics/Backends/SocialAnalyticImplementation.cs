/*
 * Passes ad counts, first ad views and simple events on to the social network's service. Ad counts
 * and simple events go through CheckInitialized first, which starts the service if necessary and
 * drops the current event, so that a later one can get through. Reward milestones are ignored.
 */
using Tovlin.Engine.Services;

namespace Tovlin.Analytics.Backends;

/// <summary>Sends events to the analytics of a social network. Not used at present.</summary>
public sealed class SocialAnalyticImplementation : IAnalyticImplementation
{
    private const string ContentViewEvent = "content_view";
    private const string ContentType = "content_type";
    private const string ContentId = "content_id";
    private const string Currency = "currency";

    private static ISocialAnalytics Service => World.Current.Outside.Social;

    public void Initialize()
    {
        if (!Service.IsInitialized)
            Service.Initialize();
    }

    /// <summary>
    /// The content type also serves as the id: for "shop", both entries are "shop". The count is
    /// not part of the event.
    /// </summary>
    public void LogTotalAdCount(string contentType, int count, Dictionary<string, object?> parameters)
    {
        if (!CheckInitialized())
            return;
        (parameters[ContentType], parameters[ContentId], parameters[Currency]) = (contentType, contentType, "USD");
        Service.Track(ContentViewEvent, 0, parameters);
    }

    public void LogFirstAdViewed(string contentType, Dictionary<string, object?> parameters)
    {
        parameters[ContentType] = contentType;
        Service.Track("firstAdViewed", 0, parameters);
    }

    public void SimpleEvent(string eventName, Dictionary<string, object?> parameters)
    {
        if (CheckInitialized())
            Service.Track(eventName, 0, parameters);
    }

    public void Log10RewardsPaid(AnalyticEventKeyTokens eventKey, Dictionary<string, object?> parameters)
    {
    }

    public void Log20RewardsPaid(AnalyticEventKeyTokens eventKey, Dictionary<string, object?> parameters)
    {
    }

    /// <summary>
    /// Tells whether the service was ready at the time of the call. If not, it is started, but the
    /// result is still false.
    /// </summary>
    private static bool CheckInitialized()
    {
        if (Service.IsInitialized)
            return true;
        Log.Error("The social network's statistics are not initialized");
        Service.Initialize();
        return false;
    }
}
