/*
 * Consists of public fields with defaults only, so an instance that sets nothing logs at Info
 * level, launches deferred deep links and leaves the other switches off.
 */
using Tovlin.Engine.Services;

namespace Tovlin.Monetization.Ads;

/// <summary>Settings in the scene for starting the attribution service.</summary>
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
