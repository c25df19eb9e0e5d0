using Tovlin.Engine.Diagnostics;

namespace Tovlin.Engine.Services;

/// <summary>Reports events to the statistics of a social network.</summary>
public interface ISocialAnalytics
{
    bool IsInitialized { get; }

    void Initialize();

    void Track(string name, double valueToSum, IReadOnlyDictionary<string, object?> parameters);
}

/// <summary>Writes to the log what would be sent. Nothing leaves the machine.</summary>
public sealed class LoggedSocialAnalytics : ISocialAnalytics
{
    public bool IsInitialized { get; private set; }

    public void Initialize() => IsInitialized = true;

    public void Track(string name, double valueToSum, IReadOnlyDictionary<string, object?> parameters) =>
        Log.Info(LoggedAnalytics.Describe("social", name, parameters));
}
