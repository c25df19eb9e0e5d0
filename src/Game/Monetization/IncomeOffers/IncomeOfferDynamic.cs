namespace Tovlin.Monetization.IncomeOffers;

/// <summary>An income offer that the player has bought.</summary>
public sealed class IncomeOfferDynamic
{
    public required IncomeOfferPrototype Prototype;
}
