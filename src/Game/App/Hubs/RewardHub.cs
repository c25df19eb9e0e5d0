namespace Tovlin.App.Hubs;

[Pending("payments that are shown")]
public sealed class RewardHub : IHub
{
    private CurrencyService _currency = null!;
    private AnalyticService _analytic = null!;

    public void Init(Context context)
    {
        _currency = context.Services.Currency;
        _analytic = context.Services.Analytic;
    }

    /// <summary>Pays the player. Nothing and less than nothing are left out.</summary>
    public void ApplyMoneyReward(double money, MoneyOperationContext context, bool silent, bool notify)
    {
        if (!(money > 0))
            return;
        _currency.Add(CurrencyType.Money, money, notify);
        _analytic.LogIncome(context, (float)money);
    }
}
