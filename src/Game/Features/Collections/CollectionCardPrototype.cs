namespace Tovlin.Features.Collections;

public sealed class CollectionCardPrototype : IId
{
    public string ID { get; set; } = "";

    public string Icon { get; set; } = "";

    /// <summary>The key of its name.</summary>
    public string Name => ID.Replace('_', '.') + ".title";

    public string Category { get; set; } = "";

    public string CardsToUpgradeStr { get; set; } = "";

    public string MoneyToUpgradeStr { get; set; } = "";

    public string ImpactType { get; set; } = "";

    public string ProfitStr { get; set; } = "";

    /// <summary>Copies for each next star.</summary>
    public List<int> CardsToUpgrade => field ??= CardsToUpgradeStr.ToVList(TableCells.Whole);

    /// <summary>Money for each next star; empty for cards that are raised with copies.</summary>
    public List<int> MoneyToUpgrade => field ??= MoneyToUpgradeStr.ToVList(TableCells.Whole);

    /// <summary>Months of salary that the card pays, by its stars.</summary>
    public List<float> ProfitList => field ??= ProfitStr.ToVList(TableCells.Number);
}
