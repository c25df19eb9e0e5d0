namespace Tovlin.Features.Businesses;

public sealed class BusinessPrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>Unique in the whole table; consecutive within a category.</summary>
    public int Level { get; set; }

    public string Name { get; set; } = "";

    public string Key { get; set; } = "";

    /// <summary>Days of the game's calendar from one income to the next.</summary>
    public int CycleDays { get; set; }

    /// <summary>Unused. Opening a business takes time, but costs no money.</summary>
    public float OpenCost { get; set; } = 100;

    /// <summary>What one collection pays, without the factors for stars and managers.</summary>
    public float Income { get; set; }

    public string StarsStr { get; set; } = "";

    /// <summary>How often the income must be collected for the next star, by the number of stars so far.</summary>
    public List<int> Stars => field ??= StarsStr.ToVList(TableCells.Whole);

    public string StarsIncomeCoefStr { get; set; } = "";

    /// <summary>The factor of the income, by the number of stars.</summary>
    public List<float> StarsIncomeCoef => field ??= StarsIncomeCoefStr.ToVList(TableCells.Number);

    public int Category { get; set; }

    /// <summary>How long opening the business takes, in seconds.</summary>
    public int OpenTime { get; set; }
}
