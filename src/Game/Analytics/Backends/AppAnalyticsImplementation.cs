/*
 * Passes events to the platform's analytics and bridges the time until it is initialized.
 * SimpleEvent either sends at once or puts the event in _cachedEvents. That list is emptied by the
 * task that Initialize starts, or by the next event after the service is ready, whichever comes
 * first.
 */
namespace Tovlin.Analytics.Backends;

/// <summary>Sends events to the platform's analytics. Events that come before that service is ready are kept and sent later.</summary>
public sealed class AppAnalyticsImplementation : IAnalyticImplementation
{
    private const string AdImpressionEvent = "ad_impression";
    private const string ContentParameter = "content";

    /// <summary>The number of events that are kept. If there are more, the oldest ones are dropped.</summary>
    private const int MostCached = 1000;

    private readonly List<CachedEvent> _cachedEvents = new(MostCached);

    public void Initialize() => SendCachedWhenReady().Forget("waiting for the platform's statistics");

    public void LogTotalAdCount(string contentType, int count, Dictionary<string, object?> parameters) =>
        SimpleEvent(AdImpressionEvent, new() { ["count"] = count, [ContentParameter] = contentType });

    public void LogFirstAdViewed(string contentType, Dictionary<string, object?> parameters) =>
        SimpleEvent("firstAdViewed", new() { [ContentParameter] = contentType });

    public void SimpleEvent(string eventName, Dictionary<string, object?> parameters)
    {
        if (AppAnalyticsInitializer.Initialized)
        {
            // Sends the kept events first, so that the order stays right.
            SendCached();
            Send(eventName, parameters);
            return;
        }

        // At 1000 events the one at the front, which is the oldest, makes room, so the list
        // doesn't grow further.
        if (_cachedEvents.Count == MostCached)
            _cachedEvents.RemoveAt(0);
        _cachedEvents.Add(new(eventName, parameters));
    }

    public void Log10RewardsPaid(AnalyticEventKeyTokens eventKey, Dictionary<string, object?> parameters)
    {
    }

    public void Log20RewardsPaid(AnalyticEventKeyTokens eventKey, Dictionary<string, object?> parameters)
    {
    }

    private static void Send(string eventName, Dictionary<string, object?> parameters)
    {
        var typed = new Dictionary<string, object?>();
        foreach (var (name, value) in parameters)
        {
            // A parameter without a value is logged and left out, while the rest of the event is
            // still sent.
            if (value is null)
                Log.Error(TwGeneral.F("Param {0} is NULL", name));
            else
                typed[name] = Typed(value);
        }

        AppAnalyticsInitializer.App!.Track(eventName, typed);
    }

    /// <summary>
    /// Whole numbers become long and fractions double; everything else becomes text. An int 5 is
    /// sent as the long 5, and true as "True".
    /// </summary>
    private static object? Typed(object value) => value switch
    {
        long or double => value,
        int whole => (long)whole,
        float single => (double)single,
        _ => value.ToString(),
    };

    private async Task SendCachedWhenReady()
    {
        // The process can end without the service being initialized. The events then stay in the
        // list, and SimpleEvent checks again at each new event.
        await Flow.Until(() => AppAnalyticsInitializer.CompleteInitializationProcess);
        if (AppAnalyticsInitializer.Initialized)
            SendCached();
    }

    private void SendCached()
    {
        try
        {
            foreach (var cached in _cachedEvents)
                Send(cached.EventName, cached.EventParam);
        }
        catch (Exception e)
        {
            Logger.LogException(e, "sending the events that have waited");
        }

        // Also runs after an error, so a failing event isn't repeated with each later one. The
        // kept events behind it are dropped as well.
        _cachedEvents.Clear();
    }

    private sealed record CachedEvent(string EventName, Dictionary<string, object?> EventParam);
}
