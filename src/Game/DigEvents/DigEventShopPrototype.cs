namespace Tovlin.DigEvents;

public sealed class DigEventShopPrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>"Offer", "Lot" or "Ads".</summary>
    public string Type { get; set; } = "";

    /// <summary>"Fish" or "Pearl": the tab, and what a lot is paid with.</summary>
    public string Tab { get; set; } = "";

    public string OfferIapId { get; set; } = "";

    public int Cost { get; set; }

    /// <summary>How often it can be taken.</summary>
    public int Limit { get; set; }

    public string Title { get; set; } = "";

    public List<SimpleRewardPrototype> Rewards { get; set; } = [];
}
