/*
 * Fixes the display order of the kinds of things. One table gives each kind a sort number, and a
 * separate list orders just the belongings.
 */
namespace Tovlin.Simulation.Environments;

/// <summary>The order in which the kinds of things are shown.</summary>
public static class PropertySortMapper
{
    /// <summary>
    /// Garage and Strength have no entry, so indexing with them throws.
    /// </summary>
    public static IReadOnlyDictionary<PropertyType, int> ViewSortOrder { get; } = new Dictionary<PropertyType, int>
    {
        [PropertyType.Work] = 1,
        [PropertyType.Age] = 2,
        [PropertyType.Education] = 3,
        [PropertyType.Home] = 4,
        [PropertyType.Transport] = 5,
        [PropertyType.Relations] = 6,
        [PropertyType.Clothes] = 7,
        [PropertyType.Food] = 8,
        [PropertyType.Joy] = 9,
        [PropertyType.Health] = 10,
        [PropertyType.Business] = 13,
        [PropertyType.Unknown] = 14,
        [PropertyType.None] = 15,
    };

    /// <summary>
    /// Holds the five kinds that IsEnvironment accepts, in an order of its own: Transport precedes
    /// Home here.
    /// </summary>
    public static IReadOnlyList<PropertyType> EnvironmentSortList { get; } =
        [PropertyType.Transport, PropertyType.Relations, PropertyType.Home, PropertyType.Clothes, PropertyType.Food];
}
