namespace Tovlin.Simulation.Environments;

/// <content>What can be asked and done about food: <see cref="FoodUpgrades"/> and <see cref="FoodSearch"/> have the rules.</content>
public sealed partial class EnvironmentService
{
    /// <summary>Where the search is kept while there is no food at all.</summary>
    internal const string FoodBootstrapSearchStateKey = "__food_search_bootstrap__";

    /// <summary>After the finishing tap a dish is shown for a moment before it can be collected.</summary>
    internal const double FoodUpgradeCollectRevealDelaySeconds = 0.6;

    public enum DishState
    {
        /// <summary>Another one cooks, or it belongs to another food.</summary>
        Blocked = 0,
        NotStarted = 1,
        Cooking = 2,

        /// <summary>Taps have finished it, and it can be collected in a moment.</summary>
        Serving = 3,
        ReadyToCollect = 4,
        Collected = 5,
    }

    /// <summary>Empty when there is no food.</summary>
    public string GetCurrentFoodId() => _food.CurrentId;

    public bool IsCurrentFood(string id) => _food.IsCurrent(id);

    public FoodEnvironmentPrototype? GetFoodPrototype(string id) => _food.Find(id);

    /// <summary>Null for any other food than the present one.</summary>
    public FoodUpgradeDynamic? GetFoodUpgradeState(string id) => _food.IsCurrent(id) ? _food.GetOrCreateCurrentFoodUpgradeState() : null;

    public DishState GetDishState(string id, int index) => _food.StateOf(id, index);

    public bool TryStartFoodUpgrade(string id, int index) => _food.TryStart(id, index);

    public bool TrySpeedUpFoodUpgradeByTap(string id, int index, float secondsPerTap) => _food.TrySpeedUp(id, index, secondsPerTap);

    public bool TrySkipFoodUpgradeByAd(string id, int index) => _food.TrySkip(id, index);

    public bool TryCollectFoodUpgrade(string id, int index) => _food.TryCollect(id, index);

    public TimeSpan GetFoodUpgradeRemaining(string id) => _food.Remaining(id);

    public bool IsFoodUpgradeReady(string id, int index) => _food.StateOf(id, index) is DishState.Serving or DishState.ReadyToCollect;

    public bool TryGetActiveFoodUpgrade(out string? id, out int index, out DateTime endTime)
    {
        (id, index, endTime) = (null, -1, default);
        if (GetFoodUpgradeState(_food.CurrentId) is not { ActiveUpgradeIndex: >= 0 } state)
            return false;
        (id, index, endTime) = (_food.CurrentId, state.ActiveUpgradeIndex, state.ActiveUpgradeEndTime);
        return true;
    }

    public int GetCollectedFoodUpgradesCount(string id) => GetFoodUpgradeState(id)?.CollectedUpgradeIndexes.Count ?? 0;

    public string? GetFoodSearchCandidateId() => _search.CandidateId;

    public bool IsFoodSearchCandidate(string id) => _search.IsCandidate(id);

    public bool IsFoodSearchLockedByUpgrades(string id, out int requiredStars, out int collectedStars) =>
        _search.IsLocked(id, out requiredStars, out collectedStars);

    public bool IsAnyFoodSearchInProgress() => _search.IsRunning;

    public bool IsFoodSearchInProgress(string id) => _search.IsRunningFor(id);

    public TimeSpan GetFoodSearchRemaining(string id) => _search.Remaining(id);

    public bool TryStartFoodSearch(string id, int durationSeconds) => _search.TryStart(id, durationSeconds);

    public bool TryClaimFoodSearch(string id) => _search.TryClaim(id);

    public bool CanRollbackFoodSearch(string id) => _search.CanGoBack(id);

    public bool TryRollbackFoodSearch(string id) => _search.TryGoBack(id);
}
