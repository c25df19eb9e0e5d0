using Tovlin.Engine.Diagnostics;
using Tovlin.Engine.Timing;

namespace Tovlin.Engine.Services;

/// <summary>Says where players come from.</summary>
public interface IAttribution
{
    void Start(AttributionConfig config);

    /// <summary>The answer, the service's name for this device, may come at any time.</summary>
    void AskAdId(Action<string> answer);

    void AskAttribution(Action<AttributionRecord> answer);

    void TrackAdRevenue(AdRevenueRecord revenue);

    /// <summary>Plain parameters come back in the service's callbacks; the others are passed on to its partners.</summary>
    void Track(
        string token, IReadOnlyDictionary<string, object?>? parameters =
            null, IReadOnlyDictionary<string, object?>? partnerParameters = null);
}

/// <summary>Counts what players do.</summary>
public interface IAnalytics
{
    /// <summary>Whether it has all that it needs to work.</summary>
    Task<bool> CheckAndFixDependencies() => Task.FromResult(true);

    void Track(string name, IReadOnlyDictionary<string, object?>? parameters = null);
}

/// <summary>Nothing leaves the machine: what would be sent stands in the log.</summary>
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
        string token, IReadOnlyDictionary<string, object?>? parameters =
            null, IReadOnlyDictionary<string, object?>? partnerParameters = null) =>
        Log.Info(LoggedAnalytics.Describe("attribution", token, parameters ?? partnerParameters));

    /// <summary>Like a real one it takes a while, by when the game listens.</summary>
    private static async Task ReportInstallation(AttributionConfig config)
    {
        await Flow.RealDelay(FirstReportMs);
        config.OnAttributionChanged?.Invoke(Organic);
    }
}

/// <summary>Nothing leaves the machine: what would be sent stands in the log.</summary>
public sealed class LoggedAnalytics : IAnalytics
{
    public void Track(string name, IReadOnlyDictionary<string, object?>? parameters = null) =>
        Log.Info(Describe("event", name, parameters));

    internal static string Describe(string kind, string name, IReadOnlyDictionary<string, object?>? parameters) =>
        $"{kind}: {name}" + string.Concat((parameters ?? new Dictionary<string, object?>()).Select(p => $" {p.Key}={p.Value}"));
}
