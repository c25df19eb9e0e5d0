namespace Tovlin.Monetization.IncomeOffers;

public sealed class IncomeOfferPrototype : IId
{
    public string ID { get; set; } = "";

    /// <summary>The market that sells the offer.</summary>
    public PropertyType Type { get; set; }

    public string Title { get; set; } = "";

    public string Icon { get; set; } = "";

    /// <summary>The additional income each month.</summary>
    public float Income { get; set; }

    public float SoftCost { get; set; }

    public string Iap { get; set; } = "";
}
