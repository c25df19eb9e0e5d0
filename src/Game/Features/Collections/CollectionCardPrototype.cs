namespace Tovlin.Features.Collections;

public sealed class CollectionCardPrototype : IId
{
    public string ID { get; set; } = "";

    public string Icon { get; set; } = "";

    /// <summary>The text key of the card's name.</summary>
    public string Name => ID.Replace('_', '.') + ".title";

    public string Category { get; set; } = "";

    public string CardsToUpgradeStr { get; set; } = "";

    public string MoneyToUpgradeStr { get; set; } = "";

    /// <summary>Unused.</summary>
    public string ImpactType { get; set; } = "";

    public string ProfitStr { get; set; } = "";

    /// <summary>How many copies each next star costs.</summary>
    public List<int> CardsToUpgrade => field ??= CardsToUpgradeStr.ToVList(TableCells.Whole);

    /// <summary>How much money each next star costs; empty for cards whose stars cost copies.</summary>
    public List<int> MoneyToUpgrade => field ??= MoneyToUpgradeStr.ToVList(TableCells.Whole);

    /// <summary>What the card pays, in monthly salaries, by its number of stars.</summary>
    public List<float> ProfitList => field ??= ProfitStr.ToVList(TableCells.Number);
}
