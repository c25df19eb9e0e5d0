namespace Tovlin.Analytics.Backends;

/// <summary>Hands events to one outside service. All back-ends get the same map of parameters.</summary>
public interface IAnalyticImplementation
{
    void Initialize();

    void LogTotalAdCount(string contentType, int count, Dictionary<string, object?> parameters);

    void LogFirstAdViewed(string contentType, Dictionary<string, object?> parameters);

    void SimpleEvent(string eventName, Dictionary<string, object?> parameters);

    void Log10RewardsPaid(AnalyticEventKeyTokens eventKey, Dictionary<string, object?> parameters);

    void Log20RewardsPaid(AnalyticEventKeyTokens eventKey, Dictionary<string, object?> parameters);
}

/// <summary>A back-end that knows events by tokens, not by name.</summary>
public interface ITrackableAnalyticImplementation;
