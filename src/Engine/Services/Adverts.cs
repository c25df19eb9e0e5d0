namespace Tovlin.Engine.Services;

public enum AdvertKind
{
    Rewarded,
    Interstitial,
}

public enum AdvertStep
{
    Loaded,
    LoadFailed,
    DisplayFailed,
    RewardEarned,
    Paid,
    Closed,
}

/// <summary>Reports a step of an advert. <paramref name="Revenue"/> is what the advert earns, in dollars, if known.</summary>
public sealed record AdvertNews(
    AdvertKind Kind, string Unit, AdvertStep Step, double Revenue = 0, string Network = "", string Placement = "")
{
    /// <summary>The advert service's own name for the kind of advert, if it reports one.</summary>
    public string? Format { get; init; }

    /// <summary>The advert unit according to the service's record of the advert.</summary>
    public string ReportedUnit { get; init; } = Unit;

    /// <summary>Further facts about the advert, for finding faults.</summary>
    public AdvertDetails? Details { get; init; }

    public int ErrorCode { get; init; }

    public string Error { get; init; } = "";
}

public sealed record AdvertDetails(
    string Creative, string NetworkPlacement, string Country, string RevenuePrecision, string DemandSource, int LatencyMs, string Request);

/// <summary>Loads and shows adverts. Its event is raised on the main thread.</summary>
public interface IAdverts
{
    event Action<AdvertNews>? Happened;

    /// <summary>
    /// Starts the service. The task ends when adverts can be loaded; its result is the player's country as the service knows it.
    /// </summary>
    Task<string> Start(string userId, string key);

    // The next three methods are optional: a service that has no use for them needs no code.
    void SetExtraParameter(string name, string value)
    {
    }

    void SetUnitParameter(AdvertKind kind, string unit, string name, string value)
    {
    }

    /// <summary>Assigns the player to groups, for services that choose adverts by group.</summary>
    void SetSegment(int key, IReadOnlyList<int> values)
    {
    }

    void Load(AdvertKind kind, string unit);

    bool IsReady(AdvertKind kind, string unit);

    void Show(AdvertKind kind, string unit, string placement, string data);
}
