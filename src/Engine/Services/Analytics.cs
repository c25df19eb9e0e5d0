using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Services;

/// <summary>Finds out which advert or link has brought the player to the game.</summary>
public interface IAttribution
{
    void Start(AttributionConfig config);

    /// <summary>Asks for the service's id of this device. The answer may come at any time.</summary>
    void AskAdId(Action<string> answer);

    void AskAttribution(Action<AttributionRecord> answer);

    void TrackAdRevenue(AdRevenueRecord revenue);

    /// <summary>
    /// Reports an event. <paramref name="parameters"/> come back in the service's callbacks; <paramref name="partnerParameters"/> go to its
    /// partners.
    /// </summary>
    void Track(
        string token,
        IReadOnlyDictionary<string, object?>? parameters = null, IReadOnlyDictionary<string, object?>? partnerParameters = null);
}

/// <summary>Records what players do.</summary>
public interface IAnalytics
{
    /// <summary>Whether the service has everything that it needs to work.</summary>
    Task<bool> CheckAndFixDependencies() => Task.FromResult(true);

    void Track(string name, IReadOnlyDictionary<string, object?>? parameters = null);
}

/// <summary>Writes to the log what would be sent. Nothing leaves the machine.</summary>
public sealed class LoggedAttribution : IAttribution
{
    private const int FirstReportMs = 5000;

    private static readonly AttributionRecord Organic = new() { TrackerName = "Organic", Network = "Organic" };

    public void Start(AttributionConfig config)
    {
        Log.Info("attribution: started");
        if (World.Current.Device.SessionCount == 1)
            ReportInstallation(config).Forget("telling where the player came from");
    }

    public void AskAdId(Action<string> answer) => answer(World.Current.Device.Id);

    public void AskAttribution(Action<AttributionRecord> answer) => answer(Organic);

    public void TrackAdRevenue(AdRevenueRecord revenue) => Log.Info($"attribution: {revenue}");

    public void Track(
        string token,
        IReadOnlyDictionary<string, object?>? parameters = null, IReadOnlyDictionary<string, object?>? partnerParameters = null) =>
        Log.Info(LoggedAnalytics.Describe("attribution", token, parameters ?? partnerParameters));

    /// <summary>Reports the first installation after a few seconds, as a real service would. The game is listening by then.</summary>
    private static async Task ReportInstallation(AttributionConfig config)
    {
        await Flow.RealDelay(FirstReportMs);
        config.OnAttributionChanged?.Invoke(Organic);
    }
}

/// <summary>Writes to the log what would be sent. Nothing leaves the machine.</summary>
public sealed class LoggedAnalytics : IAnalytics
{
    public void Track(string name, IReadOnlyDictionary<string, object?>? parameters = null) =>
        Log.Info(Describe("event", name, parameters));

    internal static string Describe(string kind, string name, IReadOnlyDictionary<string, object?>? parameters) =>
        $"{kind}: {name}" + string.Concat((parameters ?? new Dictionary<string, object?>()).Select(p => $" {p.Key}={p.Value}"));
}
