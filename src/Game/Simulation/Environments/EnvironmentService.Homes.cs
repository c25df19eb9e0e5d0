/*
 * Passes every question and action about a home on to one of two helpers, without a rule or state
 * of its own. Ownership and upgrades go to _homes, letting goes to _rent. The constructor hands
 * _homes to _rent, so _homes has to be created first.
 */
namespace Tovlin.Simulation.Environments;

/// <content>The questions and actions about homes. <see cref="HomeUpgrades"/> and <see cref="TenantRent"/> have the rules.</content>
public sealed partial class EnvironmentService
{
    public const int HouseUpgradesCount = 3;

    /// <summary>How many seconds tenants live in a home for one payment.</summary>
    public const int RentChunkSeconds = 30;

    /// <summary>
    /// Each upgrade index, 0 to 2, moves through these states in order.
    /// </summary>
    public enum HouseUpgradeState
    {
        NotStarted = 0,
        Upgrading = 1,
        ReadyToCollect = 2,
        Collected = 3,
    }

    /// <summary>
    /// Waiting and Collect take turns while the home is let; collecting the rent leads back to
    /// Waiting.
    /// </summary>
    public enum HouseRentButtonState
    {
        Locked = 0,
        ReadyToStart = 1,
        Waiting = 2,
        Collect = 3,
    }

    /// <inheritdoc cref="HomeUpgrades.IsOwned"/>
    public bool IsHouseOwned(string id) => _homes.IsOwned(id);

    public bool TryStartHouseUpgrade(string id, int index) => _homes.TryStart(id, index);

    public bool TrySkipHouseUpgradeByAd(string id, int index) => _homes.TrySkip(id, index);

    public bool TrySkipAllHouseUpgradesByAd(string id) => _homes.TrySkipAll(id);

    public bool TryCollectHouseUpgrade(string id, int index) => _homes.TryCollect(id, index);

    public HouseUpgradeState GetHouseUpgradeState(string id, int index) => _homes.StateOf(id, index);

    /// <summary>
    /// Zero for an upgrade that never began as well as for a finished one, so GetHouseUpgradeState
    /// has to tell them apart.
    /// </summary>
    public TimeSpan GetHouseUpgradeRemaining(string id, int index) => _homes.Remaining(id, index);

    public float GetHouseUpgradeProgress01(string id, int index) => _homes.Progress(id, index);

    public bool TryStartRent(string id) => _rent.TryStart(id);

    public bool TryCollectRent(string id, out double reward) => _rent.TryCollect(id, out reward);

    public bool TryGetRentStarByAd(string id) => _rent.TryGetStar(id);

    public int GetRentStars(string id) => _rent.Stars(id);

    public HouseRentButtonState GetHouseRentButtonState(string id) => _rent.ButtonState(id);

    public double GetCollectableRent(string id) => _rent.Collectable(id);

    public double GetHouseRentChunkIncome(string id) => _rent.Chunk(id);

    public double GetMaxHouseRent(string id) => _rent.Most(id);

    public bool IsHouseRentAccumulationMaxReached(string id) => _rent.IsFull(id);

    public TimeSpan GetTimeToNextRentChunk(string id) => _rent.TimeToNext(id);

    /// <summary>
    /// Keeps counting while money waits, as long as another chunk fits; GetTimeToNextRentChunk
    /// gives zero then.
    /// </summary>
    public TimeSpan GetTimeToNextRentChunkUntilMax(string id) => _rent.TimeToNextUntilFull(id);

    public float GetHouseRentChunkProgress01UntilMax(string id) => _rent.ProgressUntilFull(id);
}
