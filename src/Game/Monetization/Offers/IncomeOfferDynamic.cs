namespace Tovlin.Monetization.Offers;

/// <summary>An income offer that the player has bought.</summary>
public sealed class IncomeOfferDynamic
{
    public required IncomeOfferPrototype Prototype;
}
