/*
 * Decides which homes the hero owns and takes each of their three upgrades from start to
 * collection. An upgrade's stage isn't stored; StateOf derives it from two index lists and a list
 * of timers in the home's HouseRentDynamic. The upgrade methods reach that state through
 * TryGetHouse, which creates a missing entry and moves ended timers to the ready list. Actions
 * that change something end in Saved. BootstrapHouseStates belongs after loading: it adds entries
 * for owned homes and repairs the saved ones.
 */
namespace Tovlin.Simulation.Environments;

/// <summary>
/// Each owned home can be improved three times. An improvement is started, takes a while or an advert, and is then collected. The
/// screen pays for it before it starts.
/// </summary>
public sealed partial class EnvironmentService
{
    public const int HouseUpgradesCount = 3;

    public enum HouseUpgradeState
    {
        NotStarted = 0,
        Upgrading = 1,
        ReadyToCollect = 2,
        Collected = 3,
    }

    /// <summary>
    /// A home that was ever lived in is owned, and so are all regular ones below the regular home in use.
    /// </summary>
    public bool IsHouseOwned(string id)
    {
        if (!id.IsValid())
            return false;
        // An entry is proof of ownership by itself, so a regular home stays owned after a move to
        // a lower one.
        if (Home.HouseRents.ContainsKey(id))
            return true;
        if (GetHomePrototype(id) is not { } house)
            return false;
        // Regular homes compare levels: with a regular home of level 4 in use, levels up to 4 are
        // owned. While a premium home is in use this comparison gives false, and only an entry in
        // HouseRents counts.
        return house.IsPremium
            ? Home.OwnedPremiumEnv.Contains(id)
            : GetHomePrototype(Home.Current.ID) is { IsPremium: false } current && current.Level >= house.Level;
    }

    public bool TryStartHouseUpgrade(string id, int index)
    {
        if (!TryGetHouse(id, index, out var house, out var state) || index >= house.RentUpgradeCosts.Count)
            return false;
        if (StateOf(state, index) != HouseUpgradeState.NotStarted)
            return false;
        // Other timers aren't looked at, so all three upgrades can run side by side.
        state.ActiveUpgradeTimers.Add(new() { UpgradeIndex = index, EndTime = Time.LocalNow.AddSeconds(HouseUpgradeDuration) });
        return Saved();
    }

    public bool TrySkipHouseUpgradeByAd(string id, int index)
    {
        if (!TryGetHouse(id, index, out _, out var state) || StateOf(state, index) == HouseUpgradeState.Collected)
            return false;
        // TryGetHouse has already turned an ended timer into a ready upgrade, so only one still
        // running can be skipped.
        if (TimerOf(state, index) is not { } timer)
            return false;
        state.ActiveUpgradeTimers.Remove(timer);
        AddOnce(state.ReadyToCollectUpgradeIndexes, index);
        return Saved();
    }

    /// <summary>Ends all that runs in the home.</summary>
    public bool TrySkipAllHouseUpgradesByAd(string id)
    {
        if (!TryGetHouse(id, out _, out var state) || state.ActiveUpgradeTimers.Count == 0)
            return false;
        foreach (var timer in state.ActiveUpgradeTimers)
            AddOnce(state.ReadyToCollectUpgradeIndexes, timer.UpgradeIndex);
        state.ActiveUpgradeTimers.Clear();
        return Saved();
    }

    public bool TryCollectHouseUpgrade(string id, int index)
    {
        // Remove doubles as the check: it fails unless the upgrade was ready, so a second tap
        // collects nothing.
        if (!TryGetHouse(id, index, out _, out var state) || !state.ReadyToCollectUpgradeIndexes.Remove(index))
            return false;
        AddOnce(state.CompletedUpgradeIndexes, index);
        return Saved();
    }

    public HouseUpgradeState GetHouseUpgradeState(string id, int index) =>
        TryGetHouse(id, index, out _, out var state) ? StateOf(state, index) : HouseUpgradeState.NotStarted;

    public TimeSpan GetHouseUpgradeRemaining(string id, int index)
    {
        if (!TryGetHouse(id, index, out _, out var state) || TimerOf(state, index) is not { } timer)
            return TimeSpan.Zero;
        return timer.EndTime - Time.LocalNow;
    }

    public float GetHouseUpgradeProgress01(string id, int index)
    {
        if (!TryGetHouse(id, index, out _, out var state))
            return 0;
        if (StateOf(state, index) is HouseUpgradeState.ReadyToCollect or HouseUpgradeState.Collected)
            return 1;
        if (TimerOf(state, index) is not { } timer)
            return 0;
        // With a duration of 600 seconds and 150 left the result is 0.75. The clamp holds it at 0
        // when more time is left than the duration, as after the clock was set back.
        var remaining = (timer.EndTime - Time.LocalNow).TotalSeconds;
        return (float)Math.Clamp(1 - remaining / HouseUpgradeDuration, 0, 1);
    }

    private int HouseUpgradeDuration => _context.StaticData.GeneralSettings.HouseUpgradeDurationSeconds;

    /// <summary>
    /// Each upgrade needs its cost; with fewer than three, or without rent, the home can be neither
    /// upgraded nor let.
    /// </summary>
    private static bool IsHouseRentFeatureAvailable(HomeEnvironmentPrototype house) =>
        house.Rent > 0 && house.RentUpgradeCosts.Count >= HouseUpgradesCount;

    private static HouseUpgradeState StateOf(HouseRentDynamic state, int index)
    {
        if (state.CompletedUpgradeIndexes.Contains(index))
            return HouseUpgradeState.Collected;
        if (state.ReadyToCollectUpgradeIndexes.Contains(index))
            return HouseUpgradeState.ReadyToCollect;
        return TimerOf(state, index) is null ? HouseUpgradeState.NotStarted : HouseUpgradeState.Upgrading;
    }

    private static HouseUpgradeTimerDynamic? TimerOf(HouseRentDynamic state, int index) =>
        state.ActiveUpgradeTimers.Find(timer => timer.UpgradeIndex == index);

    /// <summary>
    /// Duplicates would do harm because IsImproved counts entries: 0, 0, 1 would pass for three
    /// finished upgrades.
    /// </summary>
    private static void AddOnce(List<int> list, int index)
    {
        if (!list.Contains(index))
            list.Add(index);
    }

    /// <summary>Done, and not to be lost by a crash.</summary>
    private bool Saved()
    {
        _context.Services.Save.HardSave();
        return true;
    }

    private HomeEnvironmentPrototype? GetHomePrototype(string id) => _static.HousesPrototypes.Data.GetValueOrDefault(id);

    /// <summary>
    /// The index is checked last, so even a bad one creates the entry and resolves the timers.
    /// </summary>
    private bool TryGetHouse(string id, int index, out HomeEnvironmentPrototype house, out HouseRentDynamic state) =>
        TryGetHouse(id, out house, out state) && index is >= 0 and < HouseUpgradesCount;

    /// <summary>The home and its state as of now; false for one that isn't owned or can't be improved.</summary>
    private bool TryGetHouse(string id, out HomeEnvironmentPrototype house, out HouseRentDynamic state)
    {
        (house, state) = (null!, null!);
        if (!IsHouseOwned(id) || GetHomePrototype(id) is not { } prototype || !IsHouseRentFeatureAvailable(prototype))
            return false;
        EnsureHouseState(id);
        (house, state) = (prototype, Home.HouseRents[id]);
        ResolveHouseUpgradeTimers(house, state);
        return true;
    }

    private void EnsureHouseState(string id)
    {
        if (GetHomePrototype(id) is not null)
            Home.HouseRents.TryAdd(id, new());
    }

    /// <summary>
    /// Needs the current home and the premium homes loaded first. A regular home of level 3 in use
    /// gives the regular homes up to level 3 an entry, which then keeps them owned.
    /// </summary>
    private void BootstrapHouseStates()
    {
        foreach (var id in Home.OwnedPremiumEnv.Append(Home.Current.ID))
            EnsureHouseState(id);
        if (GetHomePrototype(Home.Current.ID) is { IsPremium: false } current)
        {
            foreach (var house in _static.HousesPrototypes.List.Where(house => !house.IsPremium && house.Level <= current.Level))
                EnsureHouseState(house.ID);
        }

        ValidateHouseRentMap();
    }

    private void ValidateHouseRentMap()
    {
        // Loops over a copy, because entries of unknown homes are removed on the way.
        foreach (var (id, state) in Home.HouseRents.ToList())
        {
            if (GetHomePrototype(id) is { } house)
                ValidateHouseRentState(house, state);
            else
                Home.HouseRents.Remove(id);
        }
    }

    /// <summary>Puts a state in order that was damaged, or saved by another version.</summary>
    private static void ValidateHouseRentState(HomeEnvironmentPrototype house, HouseRentDynamic state)
    {
        KeepKnownUpgrades(state);
        // Relies on the cleaned lists, which IsOpen reads. If an upgrade has two timers, ending at
        // 10:00 and 10:05, the one for 10:00 stays.
        state.ActiveUpgradeTimers =
        [
            .. state.ActiveUpgradeTimers
                .Where(timer => IsOpen(state, timer.UpgradeIndex))
                .GroupBy(timer => timer.UpgradeIndex)
                .Select(timers => timers.MinBy(timer => timer.EndTime)!),
        ];
        ResolveHouseUpgradeTimers(house, state);
        state.Stars = Math.Clamp(state.Stars, 0, MaxRentStars);
        // An active rent without a start time would wait for ever, since IsRentRunning rejects it
        // and TryStartRent refuses to start it again.
        if (!state.IsRentActive)
            state.RentStartTime = default;
        else if (state.RentStartTime == default)
            state.RentStartTime = Time.LocalNow;
    }

    /// <summary>Whoever asks about a home learns what has become ready in the meantime.</summary>
    private static void ResolveHouseUpgradeTimers(HomeEnvironmentPrototype house, HouseRentDynamic state)
    {
        if (!IsHouseRentFeatureAvailable(house))
        {
            // Only validation gets here, as TryGetHouse turns such a home away beforehand.
            Clear(state);
            return;
        }

        var now = Time.LocalNow;
        foreach (var timer in state.ActiveUpgradeTimers.Where(timer => timer.EndTime <= now && IsOpen(state, timer.UpgradeIndex)).ToList())
            AddOnce(state.ReadyToCollectUpgradeIndexes, timer.UpgradeIndex);
        // Has to follow the loop: an ended timer stops being open only once its index is in the
        // ready list, and that is what removes it here.
        state.ActiveUpgradeTimers.RemoveAll(timer => !IsOpen(state, timer.UpgradeIndex));
        KeepKnownUpgrades(state);
        // Stars belong to letting, which needs all three upgrades collected.
        if (state.CompletedUpgradeIndexes.Count < HouseUpgradesCount)
            state.Stars = 0;
    }

    private static bool IsOpen(HouseRentDynamic state, int index) =>
        index is >= 0 and < HouseUpgradesCount
        && !state.CompletedUpgradeIndexes.Contains(index)
        && !state.ReadyToCollectUpgradeIndexes.Contains(index);

    private static void KeepKnownUpgrades(HouseRentDynamic state)
    {
        // Cleaned first, because the ready list is then filtered against it; an index in both
        // counts as collected. Both lists are new objects afterwards, so references to the old
        // ones go stale.
        state.CompletedUpgradeIndexes =
            [.. state.CompletedUpgradeIndexes.Where(index => index is >= 0 and < HouseUpgradesCount).Distinct()];
        state.ReadyToCollectUpgradeIndexes =
        [
            .. state.ReadyToCollectUpgradeIndexes
                .Where(index => index is >= 0 and < HouseUpgradesCount && !state.CompletedUpgradeIndexes.Contains(index))
                .Distinct(),
        ];
    }

    private static void Clear(HouseRentDynamic state)
    {
        state.CompletedUpgradeIndexes.Clear();
        state.ReadyToCollectUpgradeIndexes.Clear();
        state.ActiveUpgradeTimers.Clear();
        state.IsRentActive = false;
        state.RentStartTime = default;
        state.Stars = 0;
    }
}
