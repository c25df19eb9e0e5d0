using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Services;

/// <summary>Says where players come from.</summary>
public interface IAttribution
{
    void Start();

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
    public void Start() => Log.Info("attribution: started");

    public void Track(
        string token, IReadOnlyDictionary<string, object?>? parameters =
            null, IReadOnlyDictionary<string, object?>? partnerParameters = null) =>
        Log.Info(LoggedAnalytics.Describe("attribution", token, parameters ?? partnerParameters));
}

/// <summary>Nothing leaves the machine: what would be sent stands in the log.</summary>
public sealed class LoggedAnalytics : IAnalytics
{
    public void Track(string name, IReadOnlyDictionary<string, object?>? parameters = null) =>
        Log.Info(Describe("event", name, parameters));

    internal static string Describe(string kind, string name, IReadOnlyDictionary<string, object?>? parameters) =>
        $"{kind}: {name}" + string.Concat((parameters ?? new Dictionary<string, object?>()).Select(p => $" {p.Key}={p.Value}"));
}
