namespace Tovlin.Simulation.Environments;

/// <content>The questions and actions about food. <see cref="FoodUpgrades"/> and <see cref="FoodSearch"/> have the rules.</content>
public sealed partial class EnvironmentService
{
    /// <summary>The key under which the search is saved while the hero has no food.</summary>
    internal const string FoodBootstrapSearchStateKey = "__food_search_bootstrap__";

    /// <summary>How long a dish is shown after the last tap before the player can collect it.</summary>
    internal const double FoodUpgradeCollectRevealDelaySeconds = 0.6;

    public enum DishState
    {
        /// <summary>Another dish is cooking, or the dish belongs to another food.</summary>
        Blocked = 0,
        NotStarted = 1,
        Cooking = 2,

        /// <summary>The player has finished the dish by tapping, and can collect it in a moment.</summary>
        Serving = 3,
        ReadyToCollect = 4,
        Collected = 5,
    }

    /// <summary>The id of the food in use; empty if there is none.</summary>
    public string GetCurrentFoodId() => _food.CurrentId;

    public bool IsCurrentFood(string id) => _food.IsCurrent(id);

    public FoodEnvironmentPrototype? GetFoodPrototype(string id) => _food.Find(id);

    /// <summary>The progress with the food in use; null for any other food.</summary>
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
