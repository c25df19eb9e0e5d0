namespace Tovlin.Features.Collections;

/// <summary>A bag of cards that packs draw from. The id is its number.</summary>
public sealed class CardsDropLogicPrototype : IId
{
    public string ID { get; set; } = "";

    public string CardIdsStr { get; set; } = "";

    public List<string> CardIds => field ??= CardIdsStr.ToVList(id => id);
}
