/*
 * Keeps the names of common event parameters in one place, so that the code that first sets a
 * value and the code that later replaces it, as AddTypedFacts does, use the same key.
 */
namespace Tovlin.Analytics;

/// <summary>The names of the parameters that all events have.</summary>
public static class AnalyticParams
{
    public const string Network = "network";
    public const string Age = "age";
    public const string SessionNumber = "sessionNumber";
    public const string BalanceVer = "balanceVer";
    public const string CountryCode = "countryCode";
    public const string AppVer = "appVer";
    public const string TimeInGame = "timeInGame";
    public const string JobLevel = "jobLevel";
    public const string Xp = "xp";
    public const string InstallTime = "installTime";
    /// <summary>
    /// In the events about advert revenue this is the number 1 or 0.
    /// </summary>
    public const string Paying = "paying";
    public const string DeviceOS = "deviceOS";
    public const string Segment = "segment";
}
