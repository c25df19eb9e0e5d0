namespace Tovlin.Simulation.Environments;

/// <summary>
/// Food is not sold but found. Each food has dishes that are cooked one at a time; when all are collected, the search for the next
/// food can begin. The screen pays for a dish before it starts it.
/// </summary>
public sealed partial class EnvironmentService
{
    /// <summary>Where the search is kept while there is no food at all.</summary>
    private const string FoodBootstrapSearchStateKey = "__food_search_bootstrap__";

    /// <summary>After the finishing tap a dish is shown for a moment before it can be collected.</summary>
    private const double FoodUpgradeCollectRevealDelaySeconds = 0.6;

    /// <summary>Empty when there is no food.</summary>
    public string GetCurrentFoodId() => Food.CurrentID.Value;

    public bool IsCurrentFood(string id) => id.IsValid() && id == GetCurrentFoodId();

    public FoodEnvironmentPrototype? GetFoodPrototype(string id) => _static.FoodPrototypes.Data.GetValueOrDefault(id);

    /// <summary>Null for any other food than the present one.</summary>
    public FoodUpgradeDynamic? GetFoodUpgradeState(string id) => IsCurrentFood(id) ? GetOrCreateCurrentFoodUpgradeState() : null;

    /// <summary>Any dish that isn't collected can be started, while nothing else cooks and no search runs.</summary>
    public bool TryStartFoodUpgrade(string id, int index)
    {
        if (!TryGetUpgrade(id, index, out var upgrade, out var state))
            return false;
        if (state.ActiveUpgradeIndex != -1 || state.CollectedUpgradeIndexes.Contains(index) || state.SearchTargetFoodId.IsValid())
            return false;
        state.ActiveUpgradeIndex = index;
        state.ActiveUpgradeEndTime = Time.LocalNow.AddSeconds(upgrade.Duration);
        state.ActiveUpgradeCollectRevealAt = default;
        return true;
    }

    public bool TrySpeedUpFoodUpgradeByTap(string id, int index, float secondsPerTap)
    {
        var now = Time.LocalNow;
        if (!(secondsPerTap > 0) || !TryGetRunning(id, index, FoodUpgradeSpeedUpMode.Tap, out var state))
            return false;

        var end = state.ActiveUpgradeEndTime.AddSeconds(-secondsPerTap);
        var isFinished = end <= now;
        state.ActiveUpgradeEndTime = isFinished ? now : end;
        state.ActiveUpgradeCollectRevealAt = isFinished ? now.AddSeconds(FoodUpgradeCollectRevealDelaySeconds) : default;
        return Saved();
    }

    public bool TrySkipFoodUpgradeByAd(string id, int index)
    {
        if (!TryGetRunning(id, index, FoodUpgradeSpeedUpMode.Ad, out var state))
            return false;
        state.ActiveUpgradeEndTime = Time.LocalNow;
        state.ActiveUpgradeCollectRevealAt = default;
        return Saved();
    }

    public bool TryCollectFoodUpgrade(string id, int index)
    {
        if (!TryGetUpgrade(id, index, out _, out var state) || state.ActiveUpgradeIndex != index)
            return false;
        var now = Time.LocalNow;
        if (now < state.ActiveUpgradeEndTime || now < state.ActiveUpgradeCollectRevealAt)
            return false;
        AddOnce(state.CollectedUpgradeIndexes, index);
        StopCooking(state);
        return true;
    }

    public TimeSpan GetFoodUpgradeRemaining(string id) =>
        GetFoodUpgradeState(id) is { ActiveUpgradeIndex: >= 0 } state ? Remaining(state.ActiveUpgradeEndTime) : TimeSpan.Zero;

    public bool IsFoodUpgradeReady(string id, int index) =>
        index >= 0 && GetFoodUpgradeState(id) is { } state && state.ActiveUpgradeIndex == index
            && Time.LocalNow >= state.ActiveUpgradeEndTime;

    public bool TryGetActiveFoodUpgrade(out string? id, out int index, out DateTime endTime)
    {
        if (GetOrCreateCurrentFoodUpgradeState() is { ActiveUpgradeIndex: >= 0 } state)
        {
            (id, index, endTime) = (GetCurrentFoodId(), state.ActiveUpgradeIndex, state.ActiveUpgradeEndTime);
            return true;
        }

        (id, index, endTime) = (null, -1, default);
        return false;
    }

    public int GetCollectedFoodUpgradesCount(string id) => GetFoodUpgradeState(id)?.CollectedUpgradeIndexes.Count ?? 0;

    /// <summary>The food that a search would find: the next one up the ladder.</summary>
    public string? GetFoodSearchCandidateId() => GetNextFoodForSearchPrototype()?.ID;

    public bool IsFoodSearchCandidate(string id) => id.IsValid() && id == GetFoodSearchCandidateId();

    /// <summary>The present food still has dishes to collect, or this isn't the next food at all.</summary>
    public bool IsFoodSearchLockedByUpgrades(string id, out int requiredStars, out int collectedStars)
    {
        (requiredStars, collectedStars) = (0, 0);
        if (!IsFoodSearchCandidate(id))
            return true;
        if (GetOrCreateCurrentFoodUpgradeState() is not { } state)
            return false;
        requiredStars = GetFoodPrototype(GetCurrentFoodId())?.Upgrades.Count ?? 0;
        collectedStars = state.CollectedUpgradeIndexes.Count;
        return collectedStars < requiredStars;
    }

    public bool IsAnyFoodSearchInProgress() => GetFoodSearchState(create: false)?.SearchTargetFoodId.IsValid() ?? false;

    public bool IsFoodSearchInProgress(string id) =>
        IsFoodSearchCandidate(id) && GetFoodSearchState(create: false)?.SearchTargetFoodId == id;

    public TimeSpan GetFoodSearchRemaining(string id) =>
        IsFoodSearchInProgress(id) ? Remaining(GetFoodSearchState(create: false)!.SearchEndTime) : TimeSpan.Zero;

    public bool TryStartFoodSearch(string id, int durationSeconds)
    {
        if (IsFoodSearchLockedByUpgrades(id, out _, out _))
            return false;
        var state = GetFoodSearchState(create: true)!;
        if (state.ActiveUpgradeIndex != -1 || state.SearchTargetFoodId.IsValid())
            return false;
        state.SearchTargetFoodId = id;
        state.SearchEndTime = Time.LocalNow.AddSeconds(Math.Max(0, durationSeconds));
        return true;
    }

    /// <summary>The search is over: the found food is eaten from now on.</summary>
    public bool TryClaimFoodSearch(string id)
    {
        if (!IsFoodSearchInProgress(id) || Time.LocalNow < GetFoodSearchState(create: false)!.SearchEndTime)
            return false;
        return TryEat(id);
    }

    /// <summary>Who eats better than the job asks for may go back, to save money.</summary>
    public bool CanRollbackFoodSearch(string id)
    {
        if (GetFoodPrototype(GetCurrentFoodId()) is not { Monthly: > 0 } current || GetFoodPrototype(id) is not { } food)
            return false;
        return food.Level < current.Level
            && food.Level == _context.Services.Work.RequiredLevel(PropertyType.Food)
            && !IsAnyFoodSearchInProgress()
            && GetCurrentFoodUpgradeState() is null or { ActiveUpgradeIndex: -1 };
    }

    public bool TryRollbackFoodSearch(string id) => CanRollbackFoodSearch(id) && TryEat(id);

    private static TimeSpan Remaining(DateTime end) => end > Time.LocalNow ? end - Time.LocalNow : TimeSpan.Zero;

    private static void StopCooking(FoodUpgradeDynamic state)
    {
        state.ActiveUpgradeIndex = -1;
        state.ActiveUpgradeEndTime = default;
        state.ActiveUpgradeCollectRevealAt = default;
    }

    private bool TryEat(string id)
    {
        var food = ChangeProperty(PropertyType.Food, id);
        if (!food.ID.IsValid())
            return false;
        _api.ChangeProperty(food);
        _events.Properties.OnAnyPropertyChanged.OnNext(new(food.ID, PropertyType.Food));
        SyncFoodProgressToCurrent(keepState: false);
        return true;
    }

    private FoodEnvironmentPrototype? GetNextFoodForSearchPrototype()
    {
        var current = GetFoodPrototype(GetCurrentFoodId());
        return _static.FoodPrototypes.List
            .Where(food => food.StoreType == EnvironmentStoreType.Active && (current is null || food.Level > current.Level))
            .MinBy(food => food.Level);
    }

    private bool TryGetUpgrade(string id, int index, out FoodUpgradePrototype upgrade, out FoodUpgradeDynamic state)
    {
        upgrade = (index >= 0 ? GetFoodPrototype(id)?.Upgrades.TryGet(index) : null)!;
        state = GetFoodUpgradeState(id)!;
        return upgrade is not null && state is not null;
    }

    /// <summary>The dish cooks at this moment and can be hurried in that way.</summary>
    private bool TryGetRunning(string id, int index, FoodUpgradeSpeedUpMode mode, out FoodUpgradeDynamic state) =>
        TryGetUpgrade(id, index, out var upgrade, out state)
        && upgrade.SpeedUpMode == mode
        && state.ActiveUpgradeIndex == index
        && Time.LocalNow < state.ActiveUpgradeEndTime;

    /// <summary>Only the present food has a state; any other one is dropped here.</summary>
    private FoodUpgradeDynamic? GetOrCreateCurrentFoodUpgradeState()
    {
        var id = GetCurrentFoodId();
        if (!id.IsValid())
            return null;
        var state = Food.FoodUpgrades.GetValueOrDefault(id) ?? CreateEmptyFoodUpgradeState();
        if (Food.FoodUpgrades.Count != 1 || !Food.FoodUpgrades.ContainsKey(id))
            Food.FoodUpgrades = new() { [id] = state };
        ValidateFoodUpgradeState(id, GetFoodPrototype(id), state);
        return state;
    }

    private FoodUpgradeDynamic? GetCurrentFoodUpgradeState()
    {
        var id = GetCurrentFoodId();
        if (!id.IsValid() || !Food.FoodUpgrades.TryGetValue(id, out var state))
            return null;
        ValidateFoodUpgradeState(id, GetFoodPrototype(id), state);
        return state;
    }

    private FoodUpgradeDynamic? GetFoodSearchState(bool create)
    {
        if (GetCurrentFoodId().IsValid())
            return create ? GetOrCreateCurrentFoodUpgradeState() : GetCurrentFoodUpgradeState();
        if (create)
            Food.FoodUpgrades.TryAdd(FoodBootstrapSearchStateKey, CreateEmptyFoodUpgradeState());
        if (!Food.FoodUpgrades.TryGetValue(FoodBootstrapSearchStateKey, out var state))
            return null;
        ValidateFoodUpgradeState("", null, state);
        return state;
    }

    private FoodUpgradeDynamic CreateEmptyFoodUpgradeState() => new() { ReceivedAtWorkLevel = _work.Level };

    private void SyncFoodProgressToCurrent(bool keepState)
    {
        var old = keepState ? Food.FoodUpgrades.GetValueOrDefault(GetCurrentFoodId()) : null;
        Food.FoodUpgrades = [];
        if (old is not null)
            Food.FoodUpgrades[GetCurrentFoodId()] = old;
        GetOrCreateCurrentFoodUpgradeState();
    }

    private void ValidateFoodUpgradeMap()
    {
        if (GetOrCreateCurrentFoodUpgradeState() is not null)
            return;
        var search = GetFoodSearchState(create: false);
        Food.FoodUpgrades = search is null ? [] : new() { [FoodBootstrapSearchStateKey] = search };
    }

    /// <summary>Puts a state in order that was damaged, or saved with other tables.</summary>
    private void ValidateFoodUpgradeState(string id, FoodEnvironmentPrototype? food, FoodUpgradeDynamic state)
    {
        var count = food?.Upgrades.Count ?? 0;
        var collected = state.CollectedUpgradeIndexes;
        if (collected.Exists(index => index < 0 || index >= count) || collected.Distinct().Count() != collected.Count)
            state.CollectedUpgradeIndexes = [.. collected.Where(index => index >= 0 && index < count).Distinct()];
        if (state.ActiveUpgradeIndex < 0 || state.ActiveUpgradeIndex >= count
            || state.CollectedUpgradeIndexes.Contains(state.ActiveUpgradeIndex))
            StopCooking(state);

        state.ReceivedAtWorkLevel = Math.Max(0, state.ReceivedAtWorkLevel);
        var isUntouched = state.ActiveUpgradeIndex < 0 && state.CollectedUpgradeIndexes.Count == 0 && !state.SearchTargetFoodId.IsValid();
        if (state.ReceivedAtWorkLevel == 0 && isUntouched)
            state.ReceivedAtWorkLevel = _work.Level;

        var isTargetAhead = state.SearchTargetFoodId.IsValid()
            && state.SearchTargetFoodId != id
            && GetFoodPrototype(state.SearchTargetFoodId) is { } target
            && target.Level > (food?.Level ?? 0);
        if (!isTargetAhead)
            (state.SearchTargetFoodId, state.SearchEndTime) = ("", default);
    }
}
