namespace Tovlin.Monetization.Incomes;

/// <summary>An income offer that the player has bought.</summary>
public sealed class IncomeOfferDynamic
{
    public required IncomeOfferPrototype Prototype;
}
