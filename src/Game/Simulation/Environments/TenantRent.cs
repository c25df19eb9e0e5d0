using static Tovlin.Simulation.Environments.EnvironmentService;

namespace Tovlin.Simulation.Environments;

/// <summary>
/// The money that tenants pay the player. What the player pays for his own home is its monthly cost
/// (<see cref="EnvironmentService.GetMonthlyCost"/>). A home can be let when it has all its improvements. Tenants pay every half minute,
/// even while the game is closed, and the money waits to be collected. Stars from adverts make the payments bigger and let more of them
/// wait.
/// </summary>
internal sealed class TenantRent(GameApi api, HomeUpgrades homes)
{
    public const int MostStars = 3;

    public bool TryStart(string id)
    {
        if (!homes.TryGet(id, out _, out var state) || !IsImproved(state) || state.IsRentActive)
            return false;
        state.Stars = Math.Max(state.Stars, 1);
        state.IsRentActive = true;
        state.RentStartTime = GameClock.Now;
        return homes.Save(id, state);
    }

    /// <summary>Pays the waiting rent to the player. The half minute that has begun starts again.</summary>
    /// <param name="id">The id of the home.</param>
    /// <param name="reward">The amount that was paid.</param>
    public bool TryCollect(string id, out double reward)
    {
        reward = 0;
        if (!homes.TryGet(id, out var home, out var state) || Collectable(home, state) is not (> 0 and var money))
            return false;
        reward = money;
        api.Reward.ApplyMoneyReward(money, new(AccountingType.home_rent, "HomeRent", id));
        state.RentStartTime = GameClock.Now;
        return homes.Save(id, state);
    }

    public bool TryGetStar(string id)
    {
        if (!homes.TryGet(id, out _, out var state) || !IsImproved(state) || state.Stars is not (> 0 and < MostStars))
            return false;
        state.Stars++;
        return homes.Save(id, state);
    }

    public int Stars(string id) => homes.TryGet(id, out _, out var state) ? state.Stars : 0;

    public HouseRentButtonState ButtonState(string id)
    {
        if (!homes.TryGet(id, out var home, out var state) || !IsImproved(state))
            return HouseRentButtonState.Locked;
        if (!state.IsRentActive)
            return HouseRentButtonState.ReadyToStart;
        return Collectable(home, state) > 0 ? HouseRentButtonState.Collect : HouseRentButtonState.Waiting;
    }

    /// <summary>The rent that the player can collect now.</summary>
    public double Collectable(string id) => homes.TryGet(id, out var home, out var state) ? Collectable(home, state) : 0;

    /// <summary>The rent for half a minute, even if no tenant has moved in yet.</summary>
    public double Chunk(string id) =>
        homes.TryGet(id, out var home, out var state) && IsImproved(state) ? GetHouseRentChunkValue(home, state) : 0;

    /// <summary>The most rent that can wait to be collected.</summary>
    public double Most(string id) =>
        homes.TryGet(id, out var home, out var state) ? GetHouseRentChunkValue(home, state) * GetMaxHouseRentChunks(home, state) : 0;

    public bool IsFull(string id) => homes.TryGet(id, out var home, out var state) && IsFull(home, state);

    /// <summary>The time until there is rent to collect; zero if there is some already.</summary>
    public TimeSpan TimeToNext(string id) =>
        homes.TryGet(id, out var home, out var state) && IsRunning(state) && Collectable(home, state) <= 0
            ? TimeToNext(state)
            : TimeSpan.Zero;

    /// <summary>The time until the next payment; zero if no more rent can wait.</summary>
    public TimeSpan TimeToNextUntilFull(string id) =>
        homes.TryGet(id, out var home, out var state)
        && IsRunning(state)
        && GetHouseRentFullChunks(state) < GetMaxHouseRentChunks(home, state)
            ? TimeToNext(state)
            : TimeSpan.Zero;

    /// <summary>How much of the current half minute has passed, from 0 to 1; 1 if no more rent can wait.</summary>
    public float ProgressUntilFull(string id)
    {
        if (IsFull(id))
            return 1;
        var left = TimeToNextUntilFull(id);
        return left == TimeSpan.Zero ? 0 : (float)(1 - left.TotalSeconds / RentChunkSeconds);
    }

    private static bool IsImproved(HouseRentDynamic state) => state.CompletedUpgradeIndexes.Count >= HouseUpgradesCount;

    private static bool IsRunning(HouseRentDynamic state) => IsImproved(state) && state.IsRentActive && state.RentStartTime != default;

    private static double GetHouseRentChunkValue(HomeEnvironmentPrototype home, HouseRentDynamic state) =>
        home.Rent * (state.Stars >= 2 ? 2 : 1);

    private static int GetMaxHouseRentChunks(HomeEnvironmentPrototype home, HouseRentDynamic state) =>
        state.Stars < MostStars ? 1 : (int)home.RentAccumulationMax;

    private static int GetHouseRentFullChunks(HouseRentDynamic state) =>
        (int)Math.Max(0, (GameClock.Now - state.RentStartTime).TotalSeconds / RentChunkSeconds);

    private static double Collectable(HomeEnvironmentPrototype home, HouseRentDynamic state) =>
        IsRunning(state)
            ? GetHouseRentChunkValue(home, state) * Math.Min(GetHouseRentFullChunks(state), GetMaxHouseRentChunks(home, state))
            : 0;

    private static bool IsFull(HomeEnvironmentPrototype home, HouseRentDynamic state)
    {
        var most = GetMaxHouseRentChunks(home, state);
        return IsRunning(state) && most > 0 && GetHouseRentFullChunks(state) >= most;
    }

    /// <summary>
    /// The time until the next payment. Old saves may have a start in the future, because their clock ran ahead; then a full half minute is
    /// left.
    /// </summary>
    private static TimeSpan TimeToNext(HouseRentDynamic state)
    {
        var elapsed = Math.Max(0, (GameClock.Now - state.RentStartTime).TotalSeconds);
        return TimeSpan.FromSeconds(RentChunkSeconds - elapsed % RentChunkSeconds);
    }
}
