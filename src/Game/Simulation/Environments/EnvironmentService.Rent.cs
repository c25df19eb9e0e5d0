/*
 * Lets a fully upgraded home and works out the rent from the time since RentStartTime; no running
 * total is kept. Full chunks are counted, capped by GetMaxHouseRentChunks and multiplied by a
 * value that depends on the stars. TryStartRent sets the start time, TryCollectRent pays and sets
 * it anew, and the questions in between recompute from it. The state comes from TryGetHouse, which
 * also brings the upgrades up to date.
 */
namespace Tovlin.Simulation.Environments;

/// <summary>
/// A home with all its improvements can be let. Rent comes in chunks of half a minute and waits to be collected, also while the
/// game is closed; stars from adverts make a chunk bigger and let more of them wait.
/// </summary>
public sealed partial class EnvironmentService
{
    public const int RentChunkSeconds = 30;
    private const int MaxRentStars = 3;

    public enum HouseRentButtonState
    {
        Locked = 0,
        ReadyToStart = 1,
        Waiting = 2,
        Collect = 3,
    }

    public bool TryStartRent(string id)
    {
        if (!TryGetHouse(id, out _, out var state) || !IsImproved(state) || state.IsRentActive)
            return false;
        // The first star comes with letting; TryGetRentStarByAd needs at least one to add to.
        state.Stars = Math.Max(state.Stars, 1);
        state.IsRentActive = true;
        state.RentStartTime = Time.LocalNow;
        return Saved();
    }

    /// <summary>The money that is there now.</summary>
    public double GetCollectableRent(string id) => TryGetHouse(id, out var house, out var state) ? CollectableRent(house, state) : 0;

    /// <summary>Pays what is there. The chunk that has begun starts anew.</summary>
    public bool TryCollectRent(string id, out double reward)
    {
        reward = GetCollectableRent(id);
        if (reward <= 0)
            return false;
        _api.Reward.ApplyMoneyReward(reward, new(AccountingType.home_rent, "HomeRent", id), silent: false, notify: true);
        // A positive reward proves that the entry exists. Time beyond the last full chunk is
        // dropped: after 75 seconds at most 2 chunks are paid, and the other 15 seconds are lost.
        Home.HouseRents[id].RentStartTime = Time.LocalNow;
        return Saved();
    }

    /// <summary>What a chunk will bring, also before the home is let.</summary>
    public double GetHouseRentChunkIncome(string id) =>
        TryGetHouse(id, out var house, out var state) && IsImproved(state) ? GetHouseRentChunkValue(house, state) : 0;

    /// <summary>The most that can wait.</summary>
    public double GetMaxHouseRent(string id) =>
        TryGetHouse(id, out var house, out var state) ? GetHouseRentChunkValue(house, state) * GetMaxHouseRentChunks(house, state) : 0;

    public bool IsHouseRentAccumulationMaxReached(string id) => TryGetHouse(id, out var house, out var state) && IsFull(house, state);

    /// <summary>Zero when nothing more can wait.</summary>
    public TimeSpan GetTimeToNextRentChunkUntilMax(string id) =>
        TryGetHouse(id, out var house, out var state) ? TimeToNextChunkUntilMax(house, state) : TimeSpan.Zero;

    public float GetHouseRentChunkProgress01UntilMax(string id)
    {
        if (!TryGetHouse(id, out var house, out var state))
            return 0;
        if (IsFull(house, state))
            return 1;
        var left = TimeToNextChunkUntilMax(house, state);
        // Zero means that nothing is growing, because the home isn't let or no chunk may wait.
        // With 12 seconds left the result is 1 - 12 / 30 = 0.6.
        return left == TimeSpan.Zero ? 0 : (float)(1 - left.TotalSeconds / RentChunkSeconds);
    }

    /// <summary>Zero when there is something to collect.</summary>
    public TimeSpan GetTimeToNextRentChunk(string id)
    {
        if (!TryGetHouse(id, out var house, out var state) || !state.IsRentActive || state.RentStartTime == default)
            return TimeSpan.Zero;
        return CollectableRent(house, state) > 0 ? TimeSpan.Zero : TimeToNextChunk(state);
    }

    public bool TryGetRentStarByAd(string id)
    {
        if (!TryGetHouse(id, out _, out var state) || !IsImproved(state) || state.Stars is not (> 0 and < MaxRentStars))
            return false;
        // The new star counts for time already gone by, since rent is recomputed: after 90 seconds
        // the third one raises the collectable chunks from 1 to 3, if RentAccumulationMax allows
        // it.
        state.Stars++;
        return Saved();
    }

    public int GetRentStars(string id) => TryGetHouse(id, out _, out var state) ? state.Stars : 0;

    public HouseRentButtonState GetHouseRentButtonState(string id)
    {
        if (!TryGetHouse(id, out var house, out var state) || !IsImproved(state))
            return HouseRentButtonState.Locked;
        if (!state.IsRentActive)
            return HouseRentButtonState.ReadyToStart;
        return CollectableRent(house, state) > 0 ? HouseRentButtonState.Collect : HouseRentButtonState.Waiting;
    }

    private static bool IsImproved(HouseRentDynamic state) => state.CompletedUpgradeIndexes.Count >= HouseUpgradesCount;

    private static bool IsRentRunning(HouseRentDynamic state) => IsImproved(state) && state.IsRentActive && state.RentStartTime != default;

    /// <summary>
    /// The second star doubles the chunk and the third adds no more to it: a Rent of 100 gives 100,
    /// 200 and 200.
    /// </summary>
    private static double GetHouseRentChunkValue(HomeEnvironmentPrototype house, HouseRentDynamic state) =>
        house.Rent * (state.Stars >= 2 ? 2 : 1);

    /// <summary>
    /// Only the third star lets several chunks wait; a fraction in RentAccumulationMax is cut off.
    /// </summary>
    private static int GetMaxHouseRentChunks(HomeEnvironmentPrototype house, HouseRentDynamic state) =>
        state.Stars < MaxRentStars ? 1 : (int)house.RentAccumulationMax;

    /// <summary>
    /// 75 seconds make 2 full chunks, and a start time in the future gives 0. The count isn't
    /// capped, so callers compare it with the most that can wait.
    /// </summary>
    private static int GetHouseRentFullChunks(HouseRentDynamic state) =>
        (int)Math.Max(0, (Time.LocalNow - state.RentStartTime).TotalSeconds / RentChunkSeconds);

    private static double CollectableRent(HomeEnvironmentPrototype house, HouseRentDynamic state) =>
        IsRentRunning(state)
            ? GetHouseRentChunkValue(house, state) * Math.Min(GetHouseRentFullChunks(state), GetMaxHouseRentChunks(house, state))
            : 0;

    private static bool IsFull(HomeEnvironmentPrototype house, HouseRentDynamic state)
    {
        // If no chunk may wait, the count of full chunks would reach that limit at once, so such a
        // home is kept from counting as full.
        var most = GetMaxHouseRentChunks(house, state);
        return IsRentRunning(state) && most > 0 && GetHouseRentFullChunks(state) >= most;
    }

    private static TimeSpan TimeToNextChunkUntilMax(HomeEnvironmentPrototype house, HouseRentDynamic state) =>
        IsRentRunning(state) && GetHouseRentFullChunks(state) < GetMaxHouseRentChunks(house, state)
            ? TimeToNextChunk(state)
            : TimeSpan.Zero;

    /// <summary>A clock that was set back counts as no time at all.</summary>
    private static TimeSpan TimeToNextChunk(HouseRentDynamic state)
    {
        // After 75 seconds, 15 are left; at exactly 60 the result is 30 rather than zero.
        var elapsed = Math.Max(0, (Time.LocalNow - state.RentStartTime).TotalSeconds);
        return TimeSpan.FromSeconds(RentChunkSeconds - elapsed % RentChunkSeconds);
    }
}
