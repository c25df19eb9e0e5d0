namespace Tovlin.Simulation.Environments;

/// <summary>
/// A home. Its <see cref="EnvironmentPropertyPrototype.Monthly"/> cost is what the player pays for living in it; rent is what tenants pay
/// the player.
/// </summary>
public sealed class HomeEnvironmentPrototype : EnvironmentPropertyPrototype
{
    public HomeEnvironmentPrototype() => Type = PropertyType.Home;

    /// <summary>The prices of the home's three improvements as text. The player can let the home only when it has all three.</summary>
    public string RentUpgrades { get; set; } = "";

    /// <summary>What tenants pay for every half minute.</summary>
    public float Rent { get; set => field = Math.Max(0, value); }

    /// <summary>How many payments can wait to be collected when the home has three stars.</summary>
    public float RentAccumulationMax { get; set => field = Math.Max(0, value); }

    /// <summary>The prices of the improvements. One that is no number counts as 0, so that the others keep their places.</summary>
    public List<float> RentUpgradeCosts => field ??= RentUpgrades.ToVList(TableCells.Number);

    /// <summary>Whether this home can be let once it is improved.</summary>
    public bool IsHouseRentFeatureAvailable => Rent > 0 && RentUpgradeCosts.Count >= EnvironmentService.HouseUpgradesCount;
}
