/*
 * Copies progress field by field between the objects that the game changes and those that go into
 * the save. Both directions build new objects and lists, so a later change on one side doesn't
 * reach the other. A new field must be added to both classes and both directions, or its value is
 * lost after saving and loading.
 */
namespace Tovlin.Simulation.Environments;

/// <summary>Converts the progress of foods and homes into its saved form and back. Duplicate indexes are dropped.</summary>
internal static class EnvironmentSavingExtensions
{
    public static FoodUpgradePersistentData ToSaved(this FoodUpgradeDynamic food) => new()
    {
        ActiveUpgradeIndex = food.ActiveUpgradeIndex,
        ActiveUpgradeEndTime = food.ActiveUpgradeEndTime,
        ActiveUpgradeCollectRevealAt = food.ActiveUpgradeCollectRevealAt,
        CollectedUpgradeIndexes = WithoutDuplicates(food.CollectedUpgradeIndexes),
        ReceivedAtWorkLevel = food.ReceivedAtWorkLevel,
        SearchTargetFoodId = food.SearchTargetFoodId,
        SearchEndTime = food.SearchEndTime,
    };

    /// <summary>
    /// A null list of collected dishes becomes an empty one, and a null search target becomes an
    /// empty id, so the game's object holds no nulls.
    /// </summary>
    public static FoodUpgradeDynamic ToDynamic(this FoodUpgradePersistentData saved) => new()
    {
        ActiveUpgradeIndex = saved.ActiveUpgradeIndex,
        ActiveUpgradeEndTime = saved.ActiveUpgradeEndTime,
        ActiveUpgradeCollectRevealAt = saved.ActiveUpgradeCollectRevealAt,
        CollectedUpgradeIndexes = WithoutDuplicates(saved.CollectedUpgradeIndexes),
        ReceivedAtWorkLevel = saved.ReceivedAtWorkLevel,
        SearchTargetFoodId = saved.SearchTargetFoodId ?? "",
        SearchEndTime = saved.SearchEndTime,
    };

    /// <summary>
    /// Timers are copied one by one into new objects; unlike the indexes, two timers for the same
    /// upgrade are both kept.
    /// </summary>
    public static HouseRentPersistentData ToSaved(this HouseRentDynamic house) => new()
    {
        CompletedUpgradeIndexes = WithoutDuplicates(house.CompletedUpgradeIndexes),
        ReadyToCollectUpgradeIndexes = WithoutDuplicates(house.ReadyToCollectUpgradeIndexes),
        ActiveUpgradeTimers =
        [
            .. house.ActiveUpgradeTimers.Select(timer =>
                new HouseUpgradeTimerPersistentData { UpgradeIndex = timer.UpgradeIndex, EndTime = timer.EndTime }),
        ],
        IsRentActive = house.IsRentActive,
        RentStartTime = house.RentStartTime,
        Stars = house.Stars,
    };

    /// <summary>
    /// OfType skips null entries in the saved timers, which would otherwise throw in Select; a null
    /// list gives no timers.
    /// </summary>
    public static HouseRentDynamic ToDynamic(this HouseRentPersistentData saved) => new()
    {
        CompletedUpgradeIndexes = WithoutDuplicates(saved.CompletedUpgradeIndexes),
        ReadyToCollectUpgradeIndexes = WithoutDuplicates(saved.ReadyToCollectUpgradeIndexes),
        ActiveUpgradeTimers =
        [
            .. (saved.ActiveUpgradeTimers ?? []).OfType<HouseUpgradeTimerPersistentData>().Select(timer =>
                new HouseUpgradeTimerDynamic { UpgradeIndex = timer.UpgradeIndex, EndTime = timer.EndTime }),
        ],
        IsRentActive = saved.IsRentActive,
        RentStartTime = saved.RentStartTime,
        Stars = saved.Stars,
    };

    /// <summary>
    /// Keeps the first of equal indexes, so 2, 0, 2 becomes 2, 0. Null gives a new empty list.
    /// </summary>
    private static List<int> WithoutDuplicates(List<int>? indexes) => [.. (indexes ?? []).Distinct()];
}
