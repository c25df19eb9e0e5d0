namespace Tovlin.Monetization.Adverts;

[Pending("starting the service that says where players come from")]
public static class AdAnalyticsService
{
    /// <summary>What that service calls this device.</summary>
    public static string? AttributionAdId => null;
}
