namespace Tovlin.Simulation.Environments;

public sealed class HomeEnvironmentPrototype : EnvironmentPropertyPrototype
{
    public HomeEnvironmentPrototype() => Type = PropertyType.Home;

    /// <summary>What the three improvements of the home cost, as the table writes it. Only an improved home can be let.</summary>
    public string RentUpgrades { get; set; } = "";

    /// <summary>The money of one rent chunk.</summary>
    public float Rent { get; set => field = Math.Max(0, value); }

    /// <summary>How many chunks can wait at three stars.</summary>
    public float RentAccumulationMax { get; set => field = Math.Max(0, value); }

    /// <summary>A price that is no number counts as 0, so that the others keep their places.</summary>
    public List<float> RentUpgradeCosts => field ??= RentUpgrades.ToVList(TableCells.Number);
}
