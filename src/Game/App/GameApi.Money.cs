namespace Tovlin.App;

/// <summary>How features pay, and tell what the character has now.</summary>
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

    /// <summary>The character has something new without having bought it.</summary>
    public void ChangeProperty(EnvironmentDynamic item)
    {
        Services.Character.OnPropertyBought(item.Prototype);
        _context.DynamicData.Warnings.NeedCheckSoonBankrupt = true;
    }
}
