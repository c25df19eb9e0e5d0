using static Tovlin.Simulation.Environments.EnvironmentService;

namespace Tovlin.Simulation.Environments;

/// <summary>
/// The homes that the player owns, and their improvements. Each home has three. An improvement is started, ends after a while or with an
/// advert, and is then collected. The home window takes the price before it calls <see cref="TryStart"/>.
/// </summary>
internal sealed class HomeUpgrades(Context context)
{
    private EnvironmentData Homes => context.DynamicData.Environment[PropertyType.Home];

    private int Duration => context.StaticData.GeneralSettings.HouseUpgradeDurationSeconds;

    /// <summary>
    /// Whether the player owns the home. He owns every home that he has lived in, and all regular ones below the regular home in use. So
    /// the two homes of the opening, which have level 0, belong to everybody.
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
    /// The home and its progress; false if the player doesn't own it or it can't be let. Changes of the progress are kept with
    /// <see cref="Save"/>.
    /// </summary>
    public bool TryGet(string id, out HomeEnvironmentPrototype home, out HouseRentDynamic state)
    {
        (home, state) = (GetHomePrototype(id)!, null!);
        if (home is not { IsHouseRentFeatureAvailable: true } || !IsOwned(id))
            return false;
        state = GetOrCreateHouseState(id);
        return true;
    }

    /// <summary>Stores the home's progress and saves the game at once, so that a crash doesn't lose it. Always returns true.</summary>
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

    /// <summary>Finishes all running improvements of the home.</summary>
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

    /// <summary>How far the improvement has come, from 0 to 1.</summary>
    public float Progress(string id, int index) => StateOf(id, index) switch
    {
        HouseUpgradeState.NotStarted => 0,
        HouseUpgradeState.Upgrading => (float)Math.Clamp(1 - Remaining(id, index).TotalSeconds / Duration, 0, 1),
        _ => 1,
    };

    /// <summary>Makes the player the owner of this home, even when he moves out.</summary>
    public void EnsureHouseOwnedState(string id)
    {
        if (GetHomePrototype(id) is not null && !Homes.HouseRents.ContainsKey(id))
            Homes.HouseRents[id] = new();
    }

    /// <summary>
    /// After loading: gives every owned home a progress record, and corrects records that are damaged or don't fit today's tables.
    /// </summary>
    public void BootstrapHouseStates()
    {
        foreach (var id in Homes.OwnedPremiumEnv.Append(Homes.Current.ID))
            EnsureHouseOwnedState(id);
        KeepLowerHomes();
        ValidateHouseRentMap();
    }

    /// <summary>
    /// Every second: finishes improvements whose time is up, and makes sure that the player keeps his regular homes when he moves to a
    /// premium one.
    /// </summary>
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

    /// <summary>Makes the player the owner of the regular home in use and of all regular ones below it.</summary>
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

    /// <summary>The state of an improvement. When its time is up it counts as ready at once, before <see cref="Update"/> runs.</summary>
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

    /// <summary>The progress of an existing home. In a home without any, nothing is done yet.</summary>
    private HouseRentDynamic GetOrCreateHouseState(string id)
    {
        EnsureHouseOwnedState(id);
        return Homes.HouseRents[id];
    }

    private HomeEnvironmentPrototype? GetHomePrototype(string id) =>
        context.StaticData.Environments.HousesPrototypes.Data.GetValueOrDefault(id);
}
