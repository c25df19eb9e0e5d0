namespace Tovlin.App;

/// <summary>What features pay with.</summary>
public sealed partial class GameApi
{
    /// <summary>Takes money for something. Returns whether there was enough; otherwise nothing happens at all.</summary>
    public bool SpentMoney(double amount, MoneyOperationContext context, bool notify)
    {
        if (!Services.Currency.IsEnough(CurrencyType.Money, amount))
            return false;
        Services.Bank.AccumulateNoneEventsCashback(context, amount);
        Services.Analytic.LogSpend(context, (float)amount);
        return Services.Currency.Spent(CurrencyType.Money, amount, notify);
    }
}
