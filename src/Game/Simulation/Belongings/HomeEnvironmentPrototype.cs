namespace Tovlin.Simulation.Belongings;

public sealed class HomeEnvironmentPrototype : EnvironmentPropertyPrototype
{
    public HomeEnvironmentPrototype() => Type = PropertyType.Home;

    /// <summary>The prices of the rent stars, as the table writes them.</summary>
    public string RentUpgrades { get; set; } = "";

    /// <summary>The money of one rent chunk.</summary>
    public float Rent { get; set; }

    /// <summary>How many chunks can wait at three stars.</summary>
    public float RentAccumulationMax { get; set; }

    /// <summary>Read from <see cref="RentUpgrades"/> when the table is loaded.</summary>
    public List<float> RentUpgradeCosts { get; set; } = [];

    /// <summary>A price that is no number counts as 0, so that the others keep their places.</summary>
    public void ReadRent()
    {
        RentUpgradeCosts = RentUpgrades.ToVList(TableCells.Number);
        Rent = Math.Max(0, Rent);
        RentAccumulationMax = Math.Max(0, RentAccumulationMax);
    }
}
