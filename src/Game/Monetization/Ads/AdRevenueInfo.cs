namespace Tovlin.Monetization.Ads;

/// <summary>What an advert has earned, and where it was shown.</summary>
public sealed class AdRevenueInfo
{
    public string AdPlatform = "";
    public string NetworkName = "";
    public string AdUnitIdentifier = "";
    public string AdUnitId = "";
    public string AdFormat = "";
    public double Revenue;
    public string RevenueCurrency = "USD";
    public string Segment = "none";
    public string Placement = "";
}
