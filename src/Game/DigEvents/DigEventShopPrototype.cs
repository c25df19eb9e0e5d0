namespace Tovlin.DigEvents;

public sealed class DigEventShopPrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>"Offer" (for real money), "Lot" (for fish or pearls) or "Ads" (for an advert).</summary>
    public string Type { get; set; } = "";

    /// <summary>"Fish" or "Pearl": the tab that shows the goods, and the resource that they cost.</summary>
    public string Tab { get; set; } = "";

    public string OfferIapId { get; set; } = "";

    public int Cost { get; set; }

    /// <summary>How often the player can get the goods.</summary>
    public int Limit { get; set; }

    public string Title { get; set; } = "";

    public List<SimpleRewardPrototype> Rewards { get; set; } = [];
}
