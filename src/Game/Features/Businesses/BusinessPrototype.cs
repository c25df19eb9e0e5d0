namespace Tovlin.Features.Businesses;

public sealed class BusinessPrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>Unique in the whole table, without gaps inside a category.</summary>
    public int Level { get; set; }

    public string Name { get; set; } = "";

    public string Key { get; set; } = "";

    /// <summary>Days of the game's calendar from one income to the next.</summary>
    public int CycleDays { get; set; }

    public float OpenCost { get; set; } = 100;

    public float Income { get; set; }

    public string StarsStr { get; set; } = "";

    /// <summary>How often to collect for the next star, by the stars it has.</summary>
    public List<int> Stars => field ??= StarsStr.ToVList(TableCells.Whole);

    public string StarsIncomeCoefStr { get; set; } = "";

    /// <summary>What the income is multiplied with, by the stars it has.</summary>
    public List<float> StarsIncomeCoef => field ??= StarsIncomeCoefStr.ToVList(TableCells.Number);

    public int Category { get; set; }

    /// <summary>Seconds until it opens.</summary>
    public int OpenTime { get; set; }
}
