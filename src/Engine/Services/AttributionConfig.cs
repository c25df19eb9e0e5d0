namespace Tovlin.Engine.Services;

public enum AttributionLogLevel
{
    Verbose = 1,
    Debug = 2,
    Info = 3,
    Warn = 4,
    Error = 5,
    Assert = 6,
    Suppress = 7,
}

/// <summary>The settings of the attribution service. This is a class, not a record, so that ToString never reveals the token.</summary>
public sealed class AttributionConfig(string appToken)
{
    public string AppToken => appToken;

    public bool IsProduction { get; init; }

    public bool AllowsSuppressingLogs { get; init; }

    public AttributionLogLevel LogLevel { get; init; }

    public bool SendsInBackground { get; init; }

    public bool ReadsAdvertisingId { get; init; }

    public string? SocialAppId { get; init; }

    public bool HandlesAdNetworkAttribution { get; init; }

    public bool ReadsAdServicesInfo { get; init; }

    public bool OpensDeferredLinks { get; init; }

    /// <summary>Receives the link that led to the installation.</summary>
    public Action<string>? OnDeferredLink { get; init; }

    public Action<AttributionRecord>? OnAttributionChanged { get; init; }
}

/// <summary>The revenue of one advert.</summary>
public sealed record AdRevenueRecord(string Source, double Revenue, string Currency, string Network, string Unit, string Placement);
