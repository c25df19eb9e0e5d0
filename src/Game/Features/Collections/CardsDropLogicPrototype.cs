namespace Tovlin.Features.Collections;

/// <summary>A set of cards that packs draw from. Its id is a number, which the settings refer to.</summary>
public sealed class CardsDropLogicPrototype : IId
{
    public string ID { get; set; } = "";

    public string CardIdsStr { get; set; } = "";

    public List<string> CardIds => field ??= CardIdsStr.ToVList(id => id);
}
