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
    AdvertKind Kind, string Unit, AdvertStep Step, double Revenue = 0, string Network = "", string Placement = "");

/// <summary>Loads and shows adverts. All news comes on the main loop.</summary>
public interface IAdverts
{
    event Action<AdvertNews>? Happened;

    /// <summary>Ends when adverts can be loaded, with the player's country as the service knows it.</summary>
    Task<string> Start(string userId);

    void Load(AdvertKind kind, string unit);

    bool IsReady(AdvertKind kind, string unit);

    void Show(AdvertKind kind, string unit, string placement, string data);
}
