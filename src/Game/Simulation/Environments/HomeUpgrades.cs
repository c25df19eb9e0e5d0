using static Tovlin.Simulation.Environments.EnvironmentService;

namespace Tovlin.Simulation.Environments;

/// <summary>
/// The homes that the player owns, and what he makes of them. Each one can be improved three times: an improvement is started, takes
/// a while or an advert, and is then collected. The screen pays for it before it starts.
/// </summary>
internal sealed class HomeUpgrades(Context context)
{
    private EnvironmentData Homes => context.DynamicData.Environment[PropertyType.Home];

    private int Duration => context.StaticData.GeneralSettings.HouseUpgradeDurationSeconds;

    /// <summary>
    /// A home that was ever lived in is owned, and so are all regular ones below the regular home in use.
    /// </summary>
    public bool IsOwned(string id)
    {
        if (!id.IsValid())
            return false;
        if (Homes.HouseRents.ContainsKey(id))
            return true;
        if (GetHomePrototype(id) is not { } home)
            return false;
        return home.IsPremium
            ? Homes.OwnedPremiumEnv.Contains(id)
            : GetHomePrototype(Homes.Current.ID) is { IsPremium: false } current && current.Level >= home.Level;
    }

    /// <summary>
    /// The home and how far it has come; false for one that isn't owned or can't be let. An untouched home has an empty state, which
    /// stays in the life from <see cref="Save"/> on.
    /// </summary>
    public bool TryGet(string id, out HomeEnvironmentPrototype home, out HouseRentDynamic state)
    {
        (home, state) = (GetHomePrototype(id)!, null!);
        if (home is not { IsHouseRentFeatureAvailable: true } || !IsOwned(id))
            return false;
        state = Homes.HouseRents.GetValueOrDefault(id) ?? new();
        return true;
    }

    /// <summary>Done, and not to be lost by a crash.</summary>
    public bool Save(string id, HouseRentDynamic state)
    {
        Homes.HouseRents[id] = state;
        context.Services.Save.HardSave();
        return true;
    }

    public bool TryStart(string id, int index)
    {
        if (!TryGet(id, index, out var state) || StateOf(state, index) != HouseUpgradeState.NotStarted)
            return false;
        state.ActiveUpgradeTimers.Add(new() { UpgradeIndex = index, EndTime = GameClock.Now.AddSeconds(Duration) });
        return Save(id, state);
    }

    public bool TrySkip(string id, int index)
    {
        if (!TryGet(id, index, out var state) || StateOf(state, index) != HouseUpgradeState.Upgrading)
            return false;
        Finish(state, index);
        return Save(id, state);
    }

    /// <summary>Ends all that runs in the home.</summary>
    public bool TrySkipAll(string id)
    {
        if (!TryGet(id, out _, out var state))
            return false;
        var running = state.ActiveUpgradeTimers.Where(timer => timer.EndTime > GameClock.Now).ToList();
        foreach (var timer in running)
            Finish(state, timer.UpgradeIndex);
        return running.Count > 0 && Save(id, state);
    }

    public bool TryCollect(string id, int index)
    {
        if (!TryGet(id, index, out var state) || StateOf(state, index) != HouseUpgradeState.ReadyToCollect)
            return false;
        Finish(state, index);
        state.ReadyToCollectUpgradeIndexes.Remove(index);
        state.CompletedUpgradeIndexes.Add(index);
        return Save(id, state);
    }

    public HouseUpgradeState StateOf(string id, int index) =>
        TryGet(id, index, out var state) ? StateOf(state, index) : HouseUpgradeState.NotStarted;

    public TimeSpan Remaining(string id, int index) =>
        TryGet(id, index, out var state) && TimerOf(state, index) is { } timer && timer.EndTime > GameClock.Now
            ? timer.EndTime - GameClock.Now
            : TimeSpan.Zero;

    /// <summary>From 0 to 1.</summary>
    public float Progress(string id, int index) => StateOf(id, index) switch
    {
        HouseUpgradeState.NotStarted => 0,
        HouseUpgradeState.Upgrading => (float)Math.Clamp(1 - Remaining(id, index).TotalSeconds / Duration, 0, 1),
        _ => 1,
    };

    /// <summary>From now on the home is the player's, wherever he lives.</summary>
    public void EnsureHouseOwnedState(string id)
    {
        if (GetHomePrototype(id) is not null && !Homes.HouseRents.ContainsKey(id))
            Homes.HouseRents[id] = new();
    }

    /// <summary>
    /// After loading: gives every owned home its state, and puts those in order that were damaged or saved with other tables.
    /// </summary>
    public void BootstrapHouseStates()
    {
        foreach (var id in Homes.OwnedPremiumEnv.Append(Homes.Current.ID))
            EnsureHouseOwnedState(id);
        KeepLowerHomes();
        ValidateHouseRentMap();
    }

    /// <summary>Every second. What he owns stays his when he moves to a home from the store; what has had its time is ready.</summary>
    public void Update()
    {
        KeepLowerHomes();
        foreach (var state in Homes.HouseRents.Values)
            ResolveHouseUpgradeTimers(state);
    }

    private static void ResolveHouseUpgradeTimers(HouseRentDynamic state)
    {
        while (state.ActiveUpgradeTimers.Find(static timer => timer.EndTime <= GameClock.Now) is { } ended)
            Finish(state, ended.UpgradeIndex);
    }

    /// <summary>With a regular home come all regular ones below it.</summary>
    private void KeepLowerHomes()
    {
        if (GetHomePrototype(Homes.Current.ID) is not { IsPremium: false } current)
            return;
        foreach (var home in context.StaticData.Environments.HousesPrototypes.List)
        {
            if (!home.IsPremium && home.Level <= current.Level)
                EnsureHouseOwnedState(home.ID);
        }
    }

    private void ValidateHouseRentMap()
    {
        foreach (var (id, state) in Homes.HouseRents.ToList())
        {
            if (GetHomePrototype(id) is not { } home)
                Homes.HouseRents.Remove(id);
            else if (home.IsHouseRentFeatureAvailable)
                ValidateHouseRentState(state);
            else
                Homes.HouseRents[id] = new();
        }
    }

    private static void ValidateHouseRentState(HouseRentDynamic state)
    {
        state.CompletedUpgradeIndexes = [.. state.CompletedUpgradeIndexes.Where(IsKnown).Distinct()];
        state.ReadyToCollectUpgradeIndexes =
            [.. state.ReadyToCollectUpgradeIndexes.Where(IsKnown).Except(state.CompletedUpgradeIndexes)];
        state.ActiveUpgradeTimers =
        [
            .. state.ActiveUpgradeTimers
                .Where(timer => IsKnown(timer.UpgradeIndex)
                    && !state.CompletedUpgradeIndexes.Contains(timer.UpgradeIndex)
                    && !state.ReadyToCollectUpgradeIndexes.Contains(timer.UpgradeIndex))
                .GroupBy(timer => timer.UpgradeIndex)
                .Select(timers => timers.MinBy(timer => timer.EndTime)!),
        ];
        ResolveHouseUpgradeTimers(state);
        state.Stars = state.CompletedUpgradeIndexes.Count < HouseUpgradesCount ? 0 : Math.Clamp(state.Stars, 0, TenantRent.MostStars);
        if (!state.IsRentActive)
            state.RentStartTime = default;
        else if (state.RentStartTime == default)
            state.RentStartTime = GameClock.Now;
    }

    private static bool IsKnown(int index) => index is >= 0 and < HouseUpgradesCount;

    /// <summary>What has taken its time is ready at once, not only with the next second.</summary>
    private static HouseUpgradeState StateOf(HouseRentDynamic state, int index)
    {
        if (state.CompletedUpgradeIndexes.Contains(index))
            return HouseUpgradeState.Collected;
        if (state.ReadyToCollectUpgradeIndexes.Contains(index))
            return HouseUpgradeState.ReadyToCollect;
        if (TimerOf(state, index) is not { } timer)
            return HouseUpgradeState.NotStarted;
        return timer.EndTime > GameClock.Now ? HouseUpgradeState.Upgrading : HouseUpgradeState.ReadyToCollect;
    }

    private static HouseUpgradeTimerDynamic? TimerOf(HouseRentDynamic state, int index) =>
        state.ActiveUpgradeTimers.Find(timer => timer.UpgradeIndex == index);

    private static void Finish(HouseRentDynamic state, int index)
    {
        state.ActiveUpgradeTimers.RemoveAll(timer => timer.UpgradeIndex == index);
        if (!state.ReadyToCollectUpgradeIndexes.Contains(index))
            state.ReadyToCollectUpgradeIndexes.Add(index);
    }

    private bool TryGet(string id, int index, out HouseRentDynamic state) => TryGet(id, out _, out state) && IsKnown(index);

    private HomeEnvironmentPrototype? GetHomePrototype(string id) =>
        context.StaticData.Environments.HousesPrototypes.Data.GetValueOrDefault(id);
}
