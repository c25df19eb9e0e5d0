/*
 * Passes calls from other features on to the bank service and adds the redraw or the analytics
 * report that belongs to them. Init must run first, because it fills the fields that the other
 * methods use.
 */
namespace Tovlin.App.Hubs;

/// <summary>Gives other features access to the bank.</summary>
public sealed class BankHub : IHub
{
    private BankContainer.Dynamic _bankDynamic = null!;
    private AnalyticService _analytic = null!;
    private BankServiceNew _bankNew = null!;
    private BankScreenServiceNew _bankScreen = null!;

    public void Init(Context context)
    {
        _bankNew = context.Services.Bank;
        _bankScreen = context.Services.BankScreen;
        _analytic = context.Services.Analytic;
        _bankDynamic = context.DynamicData.Bank;
    }

    public void Update()
    {
        // The screen is redrawn only after an update for which the service returns true.
        if (_bankNew.UpdateDepositeStates())
            _bankScreen.ReDraw();
    }

    public bool HasDoneDeposites() => _bankNew.HasDoneDeposites();

    public void AccumulateNoneEventsCashback(MoneyOperationContext context, double money) =>
        _bankNew.AccumulateNoneEventsCashback(context, money);

    public void AccumulateCashback(double money) => _bankNew.AccumulateCashback(money);

    public void ClaimBankCashback()
    {
        // Read before the claim, so that analytics gets the sum as it stood until then.
        var amount = _bankDynamic.Cashback.Accumulated;
        _bankNew.ClaimCashback();
        _analytic.OnBankCashbackClaimed((float)amount);
    }

    public void OnSessionStart() => _bankNew.OnSessionStart();
}
