/*
 * Holds what a save keeps of belongings: a record for each kind, with nested records for foods,
 * homes and upgrade timers, and a separate record for an offer. Lists, maps and some ids may be
 * null, so code that loads them must handle that. For owned clothes and transport, null differs
 * from empty: RestoreOwnedRegular then works out the owned things from the belonging in use.
 */
namespace Tovlin.Simulation.Environments;

/// <summary>The saved state of one kind of belongings.</summary>
public sealed class EnvironmentPersistentData
{
    public string? CurrentId;
    public List<string>? OwnedPremiumEnv;

    /// <summary>Only set for transport.</summary>
    public List<string>? OwnedRegularTransport;

    /// <summary>Only set for clothes.</summary>
    public List<string>? OwnedRegularClothes;
    public Dictionary<string, FoodUpgradePersistentData>? FoodUpgrades;
    public Dictionary<string, HouseRentPersistentData>? HouseRents;
}

public sealed class FoodUpgradePersistentData
{
    /// <summary>
    /// Starts at -1 because 0 is already the index of a dish.
    /// </summary>
    public int ActiveUpgradeIndex = -1;
    public DateTime ActiveUpgradeEndTime;
    public DateTime ActiveUpgradeCollectRevealAt;
    public List<int>? CollectedUpgradeIndexes;
    public int ReceivedAtWorkLevel;
    public string? SearchTargetFoodId;
    public DateTime SearchEndTime;
}

public sealed class HouseRentPersistentData
{
    public List<int>? CompletedUpgradeIndexes;
    public List<int>? ReadyToCollectUpgradeIndexes;
    public List<HouseUpgradeTimerPersistentData>? ActiveUpgradeTimers;
    public bool IsRentActive;
    public DateTime RentStartTime;
    public int Stars;
}

public sealed class HouseUpgradeTimerPersistentData
{
    public int UpgradeIndex;
    public DateTime EndTime;
}

public sealed class EnvOfferRewardPersistent
{
    public PropertyType EnvironmentType;
    /// <summary>
    /// Only the id and the type are saved, so the table row must be looked up again to rebuild the
    /// offer.
    /// </summary>
    public string EnvironmentId = "";
    public DateTime ExpirationTime;
}
