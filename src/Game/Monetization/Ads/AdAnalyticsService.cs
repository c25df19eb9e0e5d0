using Tovlin.Engine.Services;

namespace Tovlin.Monetization.Ads;

/// <summary>Starts the attribution service, which tells where a player has come from, and keeps its answers.</summary>
public static class AdAnalyticsService
{
    /// <summary>The latest information on where the player has come from.</summary>
    public static AttributionRecord? AttributionData => CurrentState.Data;

    /// <summary>The attribution service's id of this device.</summary>
    public static string? AttributionAdId => CurrentState.AdId;

    private static State CurrentState => World.Current.Slot<State>();

    /// <summary>Starts the service. Does nothing if it is running already; after a failed start, it can be called again.</summary>
    public static void InitAttribution()
    {
        var state = CurrentState;
        if (state.IsInitialized || state.IsInProgress)
        {
            Log.Warn("Attribution is initialized already, or its initialization is in progress");
            return;
        }

        state.IsInProgress = true;
        try
        {
            var service = World.Current.Outside.Attribution;
            service.Start(Configure());
            state.IsInitialized = true;
            service.AskAdId(id => (state.AdId, state.HasAnswer) = (id, true));
            service.AskAttribution(record => (state.Data, state.HasAnswer) = (record, true));
        }
        catch (Exception e)
        {
            Log.Exception(e, "starting the attribution service");
        }
        finally
        {
            state.IsInProgress = false;
        }
    }

    /// <summary>Publishes new attribution data, but not before the service has given its first answer.</summary>
    public static async Task ReAttributionCallbackActivated(AttributionRecord attribution)
    {
        var state = CurrentState;
        await Flow.Until(() => state.HasAnswer);
        CrossPromoDeeplinkManager.ReAttributionCallback(attribution);
        state.Data = attribution;
        MessageBus.Publish(new AnalyticTrafficSourceChange(attribution));
    }

    private static AttributionConfig Configure()
    {
        var options = World.Current.Registry.Find<AttributionRuntimeOptions>(includeInactive: true);
        Check.NullException(options, $"The scene has no {nameof(AttributionRuntimeOptions)}");
        return new(options.appToken)
        {
            IsProduction = true,
            AllowsSuppressingLogs = options.analyticsLogLevel == AttributionLogLevel.Suppress,
            LogLevel = options.analyticsLogLevel,
            SendsInBackground = options.sendInBackground,
            ReadsAdvertisingId = options.IdfaReading,
            SocialAppId = options.SocialAppId,
            HandlesAdNetworkAttribution = options.skAdNetworkHandling,
            ReadsAdServicesInfo = options.allowAdServicesInfoReading,
            OpensDeferredLinks = options.launchDeferredDeeplink,
            OnDeferredLink = CrossPromoDeeplinkManager.OnDeferredDeeplinkCallback,
            OnAttributionChanged = record => ReAttributionCallbackActivated(record).Forget("handing on where the player came from"),
        };
    }

    private sealed class State
    {
        public AttributionRecord? Data { get; set; }

        public string? AdId { get; set; }

        public bool IsInitialized { get; set; }

        public bool IsInProgress { get; set; }

        public bool HasAnswer { get; set; }
    }
}
