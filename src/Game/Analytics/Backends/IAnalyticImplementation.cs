namespace Tovlin.Analytics.Backends;

/// <summary>Sends events to one analytics service. All implementations get the same dictionary of parameters, not a copy.</summary>
public interface IAnalyticImplementation
{
    void Initialize();

    void LogTotalAdCount(string contentType, int count, Dictionary<string, object?> parameters);

    void LogFirstAdViewed(string contentType, Dictionary<string, object?> parameters);

    void SimpleEvent(string eventName, Dictionary<string, object?> parameters);

    void Log10RewardsPaid(AnalyticEventKeyTokens eventKey, Dictionary<string, object?> parameters);

    void Log20RewardsPaid(AnalyticEventKeyTokens eventKey, Dictionary<string, object?> parameters);
}

/// <summary>Marks implementations that identify events by tokens instead of names.</summary>
public interface ITrackableAnalyticImplementation;
