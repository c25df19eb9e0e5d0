namespace Tovlin.Simulation.Environments;

/// <summary>
/// The search for the next better food, which replaces buying. It can begin when all dishes of the food in use are collected.
/// </summary>
internal sealed class FoodSearch(Context context, FoodUpgrades food)
{
    /// <summary>The id of the food that a search would find; null if there is no better one.</summary>
    public string? CandidateId => GetNextFoodForSearchPrototype()?.ID;

    public bool IsRunning => food.GetFoodSearchState().SearchTargetFoodId.IsValid();

    public bool IsCandidate(string id) => id.IsValid() && id == CandidateId;

    public bool IsRunningFor(string id) => IsCandidate(id) && food.GetFoodSearchState().SearchTargetFoodId == id;

    /// <summary>Whether the food in use still has dishes to collect, or this isn't the next food.</summary>
    public bool IsLocked(string id, out int requiredStars, out int collectedStars)
    {
        (requiredStars, collectedStars) = (0, 0);
        if (!IsCandidate(id))
            return true;
        requiredStars = food.Find(food.CurrentId)?.Upgrades.Count ?? 0;
        collectedStars = food.GetFoodSearchState().CollectedUpgradeIndexes.Count;
        return collectedStars < requiredStars;
    }

    public TimeSpan Remaining(string id)
    {
        var left = food.GetFoodSearchState().SearchEndTime - GameClock.Now;
        return IsRunningFor(id) && left > TimeSpan.Zero ? left : TimeSpan.Zero;
    }

    public bool TryStart(string id, int seconds)
    {
        var state = food.GetFoodSearchState();
        if (IsLocked(id, out _, out _) || state.ActiveUpgradeIndex != -1 || IsRunning)
            return false;
        state.SearchTargetFoodId = id;
        state.SearchEndTime = GameClock.Now.AddSeconds(Math.Max(0, seconds));
        food.Keep(state);
        return true;
    }

    /// <summary>Ends a search whose time is up. From then on the hero eats the food that was found.</summary>
    public bool TryClaim(string id) => IsRunningFor(id) && Remaining(id) == TimeSpan.Zero && TryEat(id);

    /// <summary>Whether the hero can go back to this cheaper food, because he eats better than his job asks for.</summary>
    public bool CanGoBack(string id) =>
        food.Find(food.CurrentId) is { } current
        && IsFoodRollbackEnabledByMonthly(current)
        && food.Find(id) is { } other
        && other.Level < current.Level
        && other.Level == context.Services.Work.RequiredLevel(PropertyType.Food)
        && !IsRunning
        && food.GetCurrentFoodUpgradeState() is null or { ActiveUpgradeIndex: -1 };

    public bool TryGoBack(string id) => CanGoBack(id) && TryEat(id);

    /// <summary>Whether the food costs something, so that the hero can save money with a cheaper one.</summary>
    private static bool IsFoodRollbackEnabledByMonthly(FoodEnvironmentPrototype current) => current.Monthly > 0;

    private FoodEnvironmentPrototype? GetNextFoodForSearchPrototype()
    {
        var current = food.Find(food.CurrentId);
        return context.StaticData.Environments.FoodPrototypes.List
            .Where(next => next.StoreType == EnvironmentStoreType.Active && (current is null || next.Level > current.Level))
            .MinBy(next => next.Level);
    }

    private bool TryEat(string id)
    {
        var eaten = context.Services.Environment.ChangeProperty(PropertyType.Food, id);
        if (!eaten.ID.IsValid())
            return false;
        context.Api.ChangeProperty(eaten);
        context.Events.Properties.OnAnyPropertyChanged.OnNext(new(eaten.ID, PropertyType.Food));
        return true;
    }
}
