using Tovlin.Engine.Services;

namespace Tovlin.Monetization.Ads;

/// <summary>How the scene wants the attribution service to be started.</summary>
public sealed class AttributionRuntimeOptions : Behaviour
{
    public string appToken = "{YourAppToken}";
    public bool eventBuffering;
    public bool sendInBackground;
    public bool launchDeferredDeeplink = true;
    public AttributionLogLevel analyticsLogLevel = AttributionLogLevel.Info;
    public string? SocialAppId;
    public bool IdfaReading;
    public bool skAdNetworkHandling;
    public bool allowAdServicesInfoReading;
}
