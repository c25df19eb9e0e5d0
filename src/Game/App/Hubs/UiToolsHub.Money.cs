namespace Tovlin.App.Hubs;

/// <content>Prices beside the money that he has.</content>
public sealed partial class UiToolsHub
{
    /// <summary>How much of a price he has: from 0 to 1, and in words.</summary>
    public (float Share, string Words) SavingsFor(double price)
    {
        var money = _data.Currency.Money.Value;
        return ((float)Math.Min(1, money / price), $"{money.ToReadableString()}/{price.ToReadableString()}");
    }
}
