using static Tovlin.Simulation.Environments.EnvironmentService;

namespace Tovlin.Simulation.Environments;

/// <summary>
/// The dishes of the food in use. The player cooks them one at a time, in any order. When all are collected, the search for the next food
/// can begin. The food window takes the price of a dish before it calls <see cref="TryStart"/>.
/// </summary>
internal sealed class FoodUpgrades(Context context)
{
    public string CurrentId => Food.CurrentID.Value;

    private EnvironmentData Food => context.DynamicData.Environment[PropertyType.Food];

    private string Key => CurrentId.IsValid() ? CurrentId : FoodBootstrapSearchStateKey;

    public bool IsCurrent(string id) => id.IsValid() && id == CurrentId;

    public FoodEnvironmentPrototype? Find(string id) => context.StaticData.Environments.FoodPrototypes.Data.GetValueOrDefault(id);

    /// <summary>
    /// The progress with the food in use. If there is none yet, returns an empty record, which isn't saved until <see cref="Keep"/> is
    /// called.
    /// </summary>
    public FoodUpgradeDynamic GetOrCreateCurrentFoodUpgradeState() => GetCurrentFoodUpgradeState() ?? CreateEmptyFoodUpgradeState();

    public FoodUpgradeDynamic? GetCurrentFoodUpgradeState() => Food.FoodUpgrades.GetValueOrDefault(CurrentId);

    /// <summary>
    /// The record with the search for the next food: that of the food in use, or a separate one while the hero has no food.
    /// </summary>
    public FoodUpgradeDynamic GetFoodSearchState() => Food.FoodUpgrades.GetValueOrDefault(Key) ?? CreateEmptyFoodUpgradeState();

    /// <summary>Makes the record part of the life, so that it is saved.</summary>
    public void Keep(FoodUpgradeDynamic state) => Food.FoodUpgrades[Key] = state;

    /// <summary>Starts a dish that isn't collected, unless another one cooks or a search for food runs.</summary>
    public bool TryStart(string id, int index)
    {
        var state = GetOrCreateCurrentFoodUpgradeState();
        if (StateOf(id, index) != DishState.NotStarted || state.SearchTargetFoodId.IsValid())
            return false;
        state.ActiveUpgradeIndex = index;
        state.ActiveUpgradeEndTime = GameClock.Now.AddSeconds(Find(id)!.Upgrades[index].Duration);
        state.ActiveUpgradeCollectRevealAt = default;
        Keep(state);
        return true;
    }

    public bool TrySpeedUp(string id, int index, float secondsPerTap)
    {
        if (!(secondsPerTap > 0) || !CanHurry(id, index, FoodUpgradeSpeedUpMode.Tap))
            return false;
        var end = GetOrCreateCurrentFoodUpgradeState().ActiveUpgradeEndTime.AddSeconds(-secondsPerTap);
        var now = GameClock.Now;
        return end > now ? EndAt(end, default) : EndAt(now, now.AddSeconds(FoodUpgradeCollectRevealDelaySeconds));
    }

    public bool TrySkip(string id, int index) => CanHurry(id, index, FoodUpgradeSpeedUpMode.Ad) && EndAt(GameClock.Now, default);

    public bool TryCollect(string id, int index)
    {
        if (StateOf(id, index) != DishState.ReadyToCollect)
            return false;
        var state = GetOrCreateCurrentFoodUpgradeState();
        state.CollectedUpgradeIndexes.Add(index);
        StopCooking(state);
        return true;
    }

    /// <summary>The time that the dish still cooks; zero if nothing cooks.</summary>
    public TimeSpan Remaining(string id)
    {
        var left = GetOrCreateCurrentFoodUpgradeState().ActiveUpgradeEndTime - GameClock.Now;
        return IsCurrent(id) && left > TimeSpan.Zero ? left : TimeSpan.Zero;
    }

    public DishState StateOf(string id, int index)
    {
        if (!IsCurrent(id) || index < 0 || index >= (Find(id)?.Upgrades.Count ?? 0))
            return DishState.Blocked;
        var state = GetOrCreateCurrentFoodUpgradeState();
        if (state.CollectedUpgradeIndexes.Contains(index))
            return DishState.Collected;
        if (state.ActiveUpgradeIndex != index)
            return state.ActiveUpgradeIndex < 0 ? DishState.NotStarted : DishState.Blocked;
        if (GameClock.Now < state.ActiveUpgradeEndTime)
            return DishState.Cooking;
        return GameClock.Now < state.ActiveUpgradeCollectRevealAt ? DishState.Serving : DishState.ReadyToCollect;
    }

    /// <summary>Forgets the progress with the last food, because the hero eats another one or none.</summary>
    public void SyncFoodProgressToCurrent()
    {
        Food.FoodUpgrades = [];
        if (CurrentId.IsValid())
            Keep(GetOrCreateCurrentFoodUpgradeState());
    }

    /// <summary>
    /// After loading: keeps only the progress with the food in use, and corrects values that are damaged or don't fit today's tables.
    /// </summary>
    public void ValidateFoodUpgradeMap(int workLevel)
    {
        var state = Food.FoodUpgrades.GetValueOrDefault(Key) ?? (CurrentId.IsValid() ? new() : null);
        Food.FoodUpgrades = [];
        if (state is null)
            return;
        ValidateFoodUpgradeState(state, workLevel);
        Keep(state);
    }

    /// <summary>
    /// Sets the job level at which the hero got the food, if he got it before his first job and has done nothing with it.
    /// </summary>
    public void CountFrom(int workLevel)
    {
        if (Food.FoodUpgrades.TryGetValue(Key, out var state))
            CountFrom(state, workLevel);
    }

    private static void CountFrom(FoodUpgradeDynamic state, int workLevel)
    {
        if (state is { ReceivedAtWorkLevel: 0, ActiveUpgradeIndex: < 0, CollectedUpgradeIndexes.Count: 0, SearchTargetFoodId: "" })
            state.ReceivedAtWorkLevel = workLevel;
    }

    private FoodUpgradeDynamic CreateEmptyFoodUpgradeState() => new() { ReceivedAtWorkLevel = context.DynamicData.Work.Level };

    private static void StopCooking(FoodUpgradeDynamic state)
    {
        state.ActiveUpgradeIndex = -1;
        state.ActiveUpgradeEndTime = default;
        state.ActiveUpgradeCollectRevealAt = default;
    }

    private bool CanHurry(string id, int index, FoodUpgradeSpeedUpMode mode) =>
        StateOf(id, index) == DishState.Cooking && Find(id)!.Upgrades[index].SpeedUpMode == mode;

    /// <summary>Sets the end of cooking and saves at once, so that a crash doesn't lose the player's taps or adverts.</summary>
    private bool EndAt(DateTime end, DateTime revealAt)
    {
        var state = GetOrCreateCurrentFoodUpgradeState();
        (state.ActiveUpgradeEndTime, state.ActiveUpgradeCollectRevealAt) = (end, revealAt);
        context.Services.Save.HardSave();
        return true;
    }

    private void ValidateFoodUpgradeState(FoodUpgradeDynamic state, int workLevel)
    {
        var food = Find(CurrentId);
        var count = food?.Upgrades.Count ?? 0;
        state.CollectedUpgradeIndexes = [.. state.CollectedUpgradeIndexes.Where(index => index >= 0 && index < count).Distinct()];
        if (state.ActiveUpgradeIndex < 0 || state.ActiveUpgradeIndex >= count
            || state.CollectedUpgradeIndexes.Contains(state.ActiveUpgradeIndex))
            StopCooking(state);

        state.ReceivedAtWorkLevel = Math.Max(0, state.ReceivedAtWorkLevel);
        CountFrom(state, workLevel);
        if (Find(state.SearchTargetFoodId) is not { } target || target.Level <= (food?.Level ?? 0))
            (state.SearchTargetFoodId, state.SearchEndTime) = ("", default);
    }
}
