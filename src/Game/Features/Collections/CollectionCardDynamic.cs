namespace Tovlin.Features.Collections;

public enum CardUpgradeType
{
    ViaCards = 0,
    ViaMoney = 1,
}

/// <summary>The player's copies and stars of a card.</summary>
public sealed class CollectionCardDynamic(CollectionCardPrototype prototype)
{
    public readonly CollectionCardPrototype Prototype = prototype;
    public int Stars;

    /// <summary>Copies that the player has collected towards the next star.</summary>
    public int Cards;

    /// <summary>Whether the player has got his first copy, but hasn't seen it in the album yet.</summary>
    public bool New;

    public CardUpgradeType UpgradeType => Prototype.MoneyToUpgrade.Count > 0 ? CardUpgradeType.ViaMoney : CardUpgradeType.ViaCards;

    public bool IsOwned => Stars > 0 || Cards > 0;
}

public sealed class CollectionCardPersistant
{
    public string Id = "";
    public int Stars;
    public int Cards;
    public bool New;
}
