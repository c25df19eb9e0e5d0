namespace Tovlin.Simulation.Environments;

/// <summary>
/// A home. What the player pays for living in it is its <see cref="EnvironmentPropertyPrototype.Monthly"/> cost; rent is what tenants
/// pay him.
/// </summary>
public sealed class HomeEnvironmentPrototype : EnvironmentPropertyPrototype
{
    public HomeEnvironmentPrototype() => Type = PropertyType.Home;

    /// <summary>What the three improvements of the home cost, as the table writes it. Only an improved home can be let.</summary>
    public string RentUpgrades { get; set; } = "";

    /// <summary>What tenants pay for half a minute.</summary>
    public float Rent { get; set => field = Math.Max(0, value); }

    /// <summary>How many of these payments can wait at three stars.</summary>
    public float RentAccumulationMax { get; set => field = Math.Max(0, value); }

    /// <summary>A price that is no number counts as 0, so that the others keep their places.</summary>
    public List<float> RentUpgradeCosts => field ??= RentUpgrades.ToVList(TableCells.Number);

    /// <summary>Somebody would pay for living there, once it is improved.</summary>
    public bool IsHouseRentFeatureAvailable => Rent > 0 && RentUpgradeCosts.Count >= EnvironmentService.HouseUpgradesCount;
}
