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

/// <summary>What has happened to an advert. <paramref name="Revenue"/> is what it brings, in dollars, as far as that is known.</summary>
public sealed record AdvertNews(
    AdvertKind Kind, string Unit, AdvertStep Step, double Revenue = 0, string Network = "", string Placement = "")
{
    /// <summary>The service's word for the kind of advert, when it says one.</summary>
    public string? Format { get; init; }

    /// <summary>The unit that the service's own record of the advert names.</summary>
    public string ReportedUnit { get; init; } = Unit;

    /// <summary>What else the service knows of the advert, for whoever looks for a fault.</summary>
    public AdvertDetails? Details { get; init; }

    public int ErrorCode { get; init; }

    public string Error { get; init; } = "";
}

public sealed record AdvertDetails(
    string Creative, string NetworkPlacement, string Country, string RevenuePrecision, string DemandSource, int LatencyMs, string Request);

/// <summary>Loads and shows adverts. All news comes on the main loop.</summary>
public interface IAdverts
{
    event Action<AdvertNews>? Happened;

    /// <summary>Ends when adverts can be loaded, with the player's country as the service knows it.</summary>
    Task<string> Start(string userId, string key);

    // A service that has no use for these three leaves them out.
    void SetExtraParameter(string name, string value)
    {
    }

    void SetUnitParameter(AdvertKind kind, string unit, string name, string value)
    {
    }

    /// <summary>Says to which group of players this one belongs.</summary>
    void SetSegment(int key, IReadOnlyList<int> values)
    {
    }

    void Load(AdvertKind kind, string unit);

    bool IsReady(AdvertKind kind, string unit);

    void Show(AdvertKind kind, string unit, string placement, string data);
}
